/*
 * Lists cash-back deals by category, in one of two versions picked by an experiment. The version
 * here loads pages over REST: time deals come first, and once a request gives none, other
 * cash-back products follow in the same list. The order of the time deals comes with the first
 * page and is kept outside the component for later requests, so page 0 has to be loaded before the
 * others.
 */
import { useState } from 'react';
import { createProductListPageLoader } from '../catalog/legacy/createProductListPageLoader';
import { BackendApis } from '../net/BackendApis';
import { unwrap } from '../net/unwrap';
import { useIsTimeDealV2 } from '../stores/experiments/useVariloGateway';
import { useRestList } from '../ui/lists/useRestList';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenLoading } from '../ui/screens/ScreenLoading';
import { UnthrottledSuspense } from '../ui/screens/UnthrottledSuspense';
import { useTimeDealTimeState } from '../ui/timers/useServerTime';
import { CashbackDealList } from './CashbackDealList';
import { type CashbackCategory, cashbackCategories } from './cashbackCategories';
import { DailyCheckInCashBackDealScreenV2 } from './DailyCheckInCashBackDealScreenV2';

const pageSize = 32;

/** The `itemIndexes` of each category. They are needed to request further pages. */
const orders: Record<number, readonly number[]> = {};

function DailyCheckInCashBackDealScreenV1() {
  const [category, setCategory] = useState<CashbackCategory>(cashbackCategories[0]);
  const pages = useRestList({
    queryKey: ['cashbackDeals', category.id],
    refetchKey: useTimeDealTimeState(),
    load: createProductListPageLoader(async (start) => {
      const order = start ? (orders[category.id] ?? []) : [];
      const end = start + pageSize;
      // Passes indexes just when a full page of them is left. With 70 indexes, start 32 gives
      // those from 32 to 63, while start 64 would need 96 and gives an empty array.
      const itemNumbers = end <= order.length ? order.slice(start, end) : [];
      const timeDeals = await unwrap(
        BackendApis.getTimeDealItems('timeDeal', start, false, category.id, 0, itemNumbers),
      ).catch(() => undefined);
      // A failed request has become undefined above, so it is treated like an empty page and the
      // other products are loaded.
      if (timeDeals?.data?.length) {
        if (!start) orders[category.id] = timeDeals.itemIndexes ?? [];
        return { ...timeDeals, nextPage: end };
      }
      // The list begins with time deals and continues with other cash-back products.
      const otherDeals = await unwrap(BackendApis.getCashbackDealItems(start));
      // An empty page ends the list, as nextPage is null.
      return { ...otherDeals, nextPage: otherDeals.data?.length ? end : null };
    }),
  });
  return <CashbackDealList category={category} onSelect={setCategory} pages={pages} />;
}

/**
 * Each version is a component of its own, so their different hooks never mix within one component.
 */
const Deals = () =>
  useIsTimeDealV2() ? <DailyCheckInCashBackDealScreenV2 /> : <DailyCheckInCashBackDealScreenV1 />;

/** Deals whose discount is credited in points. An experiment chooses between two versions of the screen. */
export const DailyCheckInCashBackDealScreenRouter = () => (
  <UnthrottledSuspense
    fallback={
      <>
        <BasicHeader title="캐시백 특가" />
        <ScreenLoading hasHeader />
      </>
    }
  >
    <Deals />
  </UnthrottledSuspense>
);
