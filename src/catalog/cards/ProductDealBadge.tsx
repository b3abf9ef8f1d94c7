import { graphql, useFragment } from 'react-relay';
import { ColorPalette } from '../../ui/ColorPalette';
import type { ProductDealBadge_ProductDealTagInfo$key } from './__generated__/ProductDealBadge_ProductDealTagInfo.graphql';
import { BadgePill } from './BadgePill';

interface Props {
  dealTagInfoRef: ProductDealBadge_ProductDealTagInfo$key;
}

/** The name of the deal that a product takes part in, in the deal's colours. */
export function ProductDealBadge({ dealTagInfoRef }: Props) {
  const { backgroundColor, fontColor, label } = useFragment(
    graphql`
      fragment ProductDealBadge_ProductDealTagInfo on ProductDealTagInfo {
        backgroundColor
        fontColor
        label
      }
    `,
    dealTagInfoRef,
  );
  return (
    <BadgePill
      backgroundColor={backgroundColor ?? ''}
      canShrink
      fontColor={fontColor || ColorPalette.white}
      title={label ?? ''}
    />
  );
}
