import { BackendApis } from '../../net/BackendApis';
import type { DealItemInfo, LegacyItem } from '../../net/records/LegacyItem';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { AB } from '../../stores/experiments/legacyAB';
import { MatrixUtils } from '../../stores/MatrixUtils';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { useIndexedItems } from '../useIndexedItems';

/** Types of deals, in order of priority. If a product has several running deals, the first type in this list counts. */
const dealTypes = ['lureDeal', 'brandDeal', 'limitedQuantityDeal', 'timeDeal', 'newBrandDeal'];

interface TimedDeal extends DealItemInfo {
  displayStartDate: string;
  displayEndDate: string;
}

/**
 * Returns the running deal that determines the product's price. Returns `undefined` if there is none, or if a toggle or
 * an A/B test hides these deals from the user.
 */
export function findRunningDeal({ dealInfo }: LegacyItem): TimedDeal | undefined {
  const isShown =
    hasToggle('globallyDisplayTimeDealVer2') && AB(UserStore.userId, 'gdtdi0305', [50]) === 'a';
  if (!isShown || !Array.isArray(dealInfo)) return undefined;
  const now = serverNow();
  const running = (dealInfo as TimedDeal[]).filter(
    ({ displayStartDate, displayEndDate }) =>
      toEpochMs(displayStartDate) < now && now < toEpochMs(displayEndDate),
  );
  return dealTypes.flatMap((type) => running.filter(({ dealType }) => dealType === type))[0];
}

/** Loads the products that pass `isShown`. `externalCoupangPrice` is the price at the competitor. */
export const usePriceWinnerItems = (visitKey: string, isShown = (_item: LegacyItem) => true) =>
  useIndexedItems({
    queryKey: ['winnerItems', visitKey],
    loadIndex: () => BackendApis.getWinnerItemIndices(),
    loadItems: async (entries) => {
      const response = await BackendApis.getWinnerItemInfo(MatrixUtils.shuffleArray([...entries]));
      const competitorPrices = new Map(
        entries.map(({ itemWinnerItemId, price }) => [itemWinnerItemId, price]),
      );
      return (
        response && {
          ...response,
          data: response.data
            ?.map((item) => ({
              ...item,
              externalCoupangPrice: competitorPrices.get(item._id),
              // Product cards look for a deal in this field first.
              dealOptionsInfoByGeneralOption: findRunningDeal(item),
            }))
            .filter(isShown),
        }
      );
    },
  });

/** Returns whether the product is cheaper here by more than 0.5 %. A smaller difference isn't worth mentioning. */
export function isCheaperThanCompetitor({
  externalCoupangPrice,
  teamPurchasePrice = 0,
}: LegacyItem) {
  const competitorPrice = Number(externalCoupangPrice);
  return teamPurchasePrice > 0 && (competitorPrice - teamPurchasePrice) / competitorPrice > 0.005;
}
