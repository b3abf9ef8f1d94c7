import { type ComponentProps, useRef } from 'react';
import { InView } from '../ui/lists/InView';

interface Props<Data> extends Omit<ComponentProps<typeof InView>, 'onInView' | 'onLeaveView'> {
  data: Data;
  onImpression: (data: Data) => void;
}

/** Tells its owner each time that the product drawn inside has come into view. */
export function ProductImpression<Data extends { product?: unknown }>({
  data,
  onImpression,
  ...viewProps
}: Props<Data>) {
  // The detector reports again whenever the list has moved, and the list uses its cells again for other products.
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
