/*
 * Supplies a screen of advertised products with a paged list from one of three sources. The
 * half-day entry gets the current half-day deals, an entry with pay-per-click ads gets
 * recommendations, and any other entry gets the products of the `ads` passed in. A loader that
 * returns `undefined` reports a failed request, while an empty `data` array is a valid result.
 */
import { useRoute } from '@react-navigation/native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { AB } from '../../stores/experiments/AB';
import { useIs1212DealV2 } from '../../stores/experiments/useVariloGateway';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { useRestList } from '../../ui/lists/useRestList';
import { useTimeDealTimeState } from '../../ui/timers/useServerTime';
import {
  fetchHalfDayDealItemsWithGraphQL,
  fetchHalfDayDealItemsWithREST,
} from './fetchHalfDayDealItems';
import { readViewedAds } from './viewedAds';

interface AdItem {
  itemId: string;
  adSetId: string;
}

/**
 * The toggle's own `abRatio` applies to components that share one experiment. A component in
 * `individualTestComponents` uses the ratio in its config instead.
 */
interface AdController {
  componentConfigs?: { enteringComponent: string; adType: string; abRatio?: number[] }[];
  individualTestComponents?: string[];
  abRatio?: number[];
}

const halfDayEntry = 'Grovio_recommendedProductAd';
const pageSize = 20;

/** Types of pay-per-click ads. Other ads are paid per impression. */
const clickTypes: Record<string, string> = {
  CPC: 'newCpc',
  CPS_AND_CPC: 'cpsAndCpc',
  GROVIO_CPC: 'GROVIO_CPC',
};

/** Returns the type of the pay-per-click ads, or an empty string if the user sees no such ads. */
export function getEnteringComponentAdTypeConfig(enteringComponent: string): string {
  const toggle = UserStore.toggles.find(({ adControllerCPMScreen }) => adControllerCPMScreen);
  const { componentConfigs, individualTestComponents, abRatio } = (toggle ?? {}) as AdController;
  const config = componentConfigs?.find((each) => each.enteringComponent === enteringComponent);
  if (!config) return '';
  const { _id } = UserStore.userInfo;
  // The second argument names the experiment. Components under the shared name put a user in the
  // same group everywhere, while an individual test draws a group per component.
  const group = individualTestComponents?.includes(enteringComponent)
    ? AB(_id, enteringComponent, config.abRatio ?? [100])
    : AB(_id, 'adControllerCPMScreen', abRatio ?? [100]);
  return group === 'a' ? (clickTypes[config.adType] ?? '') : '';
}

/** Loads the products of the ads that are still valid. Returns `undefined` if a request failed. */
async function loadValid(ads: readonly AdItem[]): Promise<LegacyItem[] | undefined> {
  const valid = (await BackendApis.getValidAdSetList(ads))?.data?.validAdItemList;
  // Keeps `undefined` as the sign of a failure, but turns "no valid ads" into an empty list
  // without further requests.
  if (!valid?.length) return valid && [];
  const indices = await BackendApis.getItemIndiciesByItemIds(valid.map(({ itemId }) => itemId));
  return indices?.data && (await BackendApis.getItemsInfoByItemIndices(indices.data))?.data;
}

async function loadRecommended(enteringComponent: string, adType: string, start: number) {
  // Only the first page sets up the recommendations. Later pages read on from that state, so page
  // 0 has to be loaded first.
  if (start === 0)
    await ItemStore.initializeRecommendItemIndices(
      'large',
      'total',
      null,
      enteringComponent,
      enteringComponent,
      enteringComponent,
      '',
      adType,
      await readViewedAds(),
    );
  return ItemStore.loadRemainingItem('large', 'total', start, null, enteringComponent);
}

export function useAdvertisedItems(enteringComponent: string, ads: readonly AdItem[]) {
  const adType = getEnteringComponentAdTypeConfig(enteringComponent);
  const isNewDeal = useIs1212DealV2();
  const isMorning = useTimeDealTimeState() < 12;
  // The route key gives each opened screen a list of its own.
  return useRestList({
    queryKey: ['advertisedItems', useRoute().key],
    // Half-day deals change at noon and at midnight.
    refetchKey: Number(enteringComponent === halfDayEntry && isMorning),
    load: createProductListPageLoader(async (start) => {
      if (enteringComponent === halfDayEntry) {
        const load = isNewDeal ? fetchHalfDayDealItemsWithGraphQL : fetchHalfDayDealItemsWithREST;
        return { status: 200, data: await load() };
      }
      if (adType) {
        const data = await loadRecommended(enteringComponent, adType, start);
        // Recommendations are never empty, so an empty first page means that the request failed.
        if (!data.length && !start) return undefined;
        // The next offset counts sold-out products too. If 20 products arrive at offset 40 and 3
        // are sold out, the next page starts at 60, not 57, which would repeat some.
        return {
          status: 200,
          data: data.filter(({ soldOut }) => !soldOut),
          nextPage: data.length ? start + data.length : null,
        };
      }
      let next = start;
      let data: LegacyItem[] | undefined = [];
      // Skips batches without any valid ad. With 45 ads of which the first 20 have expired, it
      // goes on to the second batch and returns 40 as the next page. A failed request leaves
      // `data` undefined, which also ends the loop.
      while (next < ads.length && data?.length === 0) {
        data = await loadValid(ads.slice(next, next + pageSize));
        next += pageSize;
      }
      return data && { status: 200, data, nextPage: next < ads.length ? next : null };
    }),
  });
}
