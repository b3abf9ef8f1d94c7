import { graphql, useFragment } from 'react-relay';
import type { ProductDealBadge_ProductDealTagInfo$key } from './__generated__/ProductDealBadge_ProductDealTagInfo.graphql';
import { BadgePill } from './BadgePill';
import { toDealBadge } from './badges';

type DealTagInfo = ProductDealBadge_ProductDealTagInfo$key;

export const useDealBadge = (tag: DealTagInfo | null | undefined) =>
  toDealBadge(
    useFragment(
      graphql`
        fragment ProductDealBadge_ProductDealTagInfo on ProductDealTagInfo {
          backgroundColor
          fontColor
          label
        }
      `,
      tag,
    ),
  );

export const ProductDealBadge = ({ dealTagInfoRef }: { dealTagInfoRef: DealTagInfo }) => (
  <BadgePill {...useDealBadge(dealTagInfoRef)!} />
);
