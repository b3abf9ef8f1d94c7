import type { PropsWithChildren, ReactNode } from 'react';
import { VerticalProductCardLayout } from './VerticalProductCardLayout';

interface Props {
  thumbnailNode?: ReactNode;
  titleTopBannerNode?: ReactNode;
  titleNode?: ReactNode;
  originalPriceNode?: ReactNode;
  salePriceNode?: ReactNode;
  reviewNode?: ReactNode;
  badgesNode?: ReactNode;
}

/** A product card whose parent handles taps. `children` are rendered over the card. */
export const ProductItemCardBaseLayout = ({
  thumbnailNode,
  titleTopBannerNode,
  badgesNode,
  ...nodes
}: PropsWithChildren<Props>) => (
  <VerticalProductCardLayout
    {...nodes}
    bottomNode={badgesNode}
    imageNode={thumbnailNode}
    titleTopBadgeNode={titleTopBannerNode}
  />
);
