import { fetchQuery, graphql, readInlineData } from 'react-relay';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { getRelayEnvironment } from '../../net/relayEnvironment';
import { unwrap } from '../../net/unwrap';
import { MatrixUtils } from '../../stores/MatrixUtils';
import { serverNow } from '../../stores/serverClock';
import { hourInKorea } from '../../text/hoursInKorea';
import type { fetchHalfDayDealItems_products$key } from './__generated__/fetchHalfDayDealItems_products.graphql';
import type { fetchHalfDayDealItemsProductsQuery } from './__generated__/fetchHalfDayDealItemsProductsQuery.graphql';
import type { fetchHalfDayDealItemsQuery } from './__generated__/fetchHalfDayDealItemsQuery.graphql';

export const maxHalfDayDealItems = 100;

const isMorning = () => hourInKorea(serverNow()) < 12;
/** The deal changes at midnight and at noon, Korean time. */
export const determineHalfDayDealType = () =>
  isMorning() ? 'HALF_DAY_DEAL_PART1' : 'HALF_DAY_DEAL_PART2';
export const determineLegacyHalfDayDealType = () =>
  isMorning() ? 'halfDayDeal_part1' : 'halfDayDeal_part2';

export function toHalfDayDealItems(
  products: fetchHalfDayDealItems_products$key | null | undefined,
  dealType: string,
): LegacyItem[] {
  const data = readInlineData(
    graphql`
      fragment fetchHalfDayDealItems_products on DealProductConnection @inline {
        edges {
          node {
            _id
            mongoProductId
            title
            imageUrl
            priceInfo {
              dealMinIndividualPrice
              dealMinTeamPrice
              originalMinIndividualPrice
              originalMinTeamPrice
            }
          }
        }
      }
    `,
    products,
  );
  return (data?.edges ?? []).flatMap((edge) => {
    const product = edge?.node;
    if (!product?.mongoProductId) return [];
    return {
      _id: product.mongoProductId,
      itemTitle: product.title ?? '',
      mainImageUris: product.imageUrl ? [product.imageUrl] : [],
      teamPurchasePrice: Number(product.priceInfo?.dealMinTeamPrice ?? 0),
      individualPurchasePrice: Number(product.priceInfo?.originalMinIndividualPrice ?? 0),
      dealType,
    };
  });
}

/** Loads the products of the current half-day deal, in random order. */
export async function fetchHalfDayDealItemsWithGraphQL(): Promise<LegacyItem[]> {
  const environment = getRelayEnvironment();
  const deals = await fetchQuery<fetchHalfDayDealItemsQuery>(
    environment,
    graphql`
      query fetchHalfDayDealItemsQuery($dealType: String!) {
        dealsV2(dealType: $dealType) {
          _id
          title
        }
      }
    `,
    { dealType: determineHalfDayDealType() },
  ).toPromise();
  const dealId = deals?.dealsV2?.[0]?._id;
  if (!dealId) return [];
  const response = await fetchQuery<fetchHalfDayDealItemsProductsQuery>(
    environment,
    graphql`
      query fetchHalfDayDealItemsProductsQuery($dealId: String!, $first: Int!) {
        dealProductsOfDeal(dealId: $dealId, first: $first) {
          ...fetchHalfDayDealItems_products
        }
      }
    `,
    { dealId, first: maxHalfDayDealItems },
  ).toPromise();
  return MatrixUtils.shuffleArray(
    toHalfDayDealItems(response?.dealProductsOfDeal, determineLegacyHalfDayDealType()),
  );
}

/** Like `fetchHalfDayDealItemsWithGraphQL`, but not shuffled. */
export async function fetchHalfDayDealItemsWithREST(): Promise<LegacyItem[]> {
  const dealType = determineLegacyHalfDayDealType();
  const response = await unwrap(BackendApis.getHalfDealItems());
  return (response.data ?? []).map((item) => {
    const [option] = (item.dealOptionsInfo?.optionPrices ?? []).flat();
    return {
      ...item,
      _id: item.itemId ?? item._id,
      itemTitle: item.itemTitle ?? item.title,
      teamPurchasePrice: Number(option?.teamPurchasePrice ?? 0),
      individualPurchasePrice: Number(option?.individualPurchasePrice ?? 0),
      dealType,
    };
  });
}
