import type { ComponentProps } from 'react';
import { InView } from './InView';

interface Props<Data> extends ComponentProps<typeof InView> {
  data: Data;
  onImpression: (data: Data) => void;
}

/** Tells its owner each time that the product drawn inside has come into view. */
export const ProductImpression = <Data,>({ data, onImpression, ...viewProps }: Props<Data>) => (
  <InView
    {...viewProps}
    intersectRatio={0.85}
    minimumViewTime={150}
    onInView={() => onImpression(data)}
  />
);
