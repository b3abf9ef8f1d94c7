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

/** The frame of the newer cards. Whoever shows one makes it pressable; what is given as children lies over it. */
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
