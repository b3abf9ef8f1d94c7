import { BackendApis } from '../../net/BackendApis';
import type { DealItemInfo, LegacyItem } from '../../net/records/LegacyItem';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { AB } from '../../stores/experiments/legacyAB';
import { MatrixUtils } from '../../stores/MatrixUtils';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { useIndexedItems } from '../useIndexedItems';

/** Types of deals, the highest priority first. */
const dealTypes = ['lureDeal', 'brandDeal', 'limitedQuantityDeal', 'timeDeal', 'newBrandDeal'];

interface TimedDeal extends DealItemInfo {
  displayStartDate: string;
  displayEndDate: string;
}

/** Returns the running deal with the highest priority, if the A/B test shows deals to the user. */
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

/** Loads products with the competitor's price in `externalCoupangPrice`. */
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
              // Product cards show this deal instead of the product's other deals.
              dealOptionsInfoByGeneralOption: findRunningDeal(item),
            }))
            .filter(isShown),
        }
      );
    },
  });

/** Ignores differences up to 0.5%. */
export function isCheaperThanCompetitor({
  externalCoupangPrice,
  teamPurchasePrice = 0,
}: LegacyItem) {
  const competitorPrice = Number(externalCoupangPrice);
  return teamPurchasePrice > 0 && (competitorPrice - teamPurchasePrice) / competitorPrice > 0.005;
}
