import { type ComponentProps, useRef } from 'react';
import { InView } from '../ui/visibility/InView';

interface Props<Data> extends Omit<ComponentProps<typeof InView>, 'onInView' | 'onLeaveView'> {
  data: Data;
  onImpression: (data: Data) => void;
}

/** Calls `onImpression` each time the product inside becomes visible. */
export function ProductImpression<Data extends { product?: unknown }>({
  data,
  onImpression,
  ...viewProps
}: Props<Data>) {
  // Prevents duplicates: while the product stays visible, `InView` calls `onInView` again after each scroll.
  const reportedProduct = useRef<unknown>(undefined);
  return (
    <InView
      {...viewProps}
      intersectRatio={0.85}
      minimumViewTime={150}
      onInView={() => {
        if (reportedProduct.current === data.product) return;
        reportedProduct.current = data.product;
        onImpression(data);
      }}
      onLeaveView={() => {
        reportedProduct.current = undefined;
      }}
    />
  );
}
