import { BackendApis } from '../../net/BackendApis';
import type { DealItemInfo, LegacyItem } from '../../net/records/LegacyItem';
import { hasToggle } from '../../stores/experiments/hasToggle';
import { AB } from '../../stores/experiments/legacyAB';
import { MatrixUtils } from '../../stores/MatrixUtils';
import { serverNow } from '../../stores/serverClock';
import { UserStore } from '../../stores/UserStore';
import { toEpochMs } from '../../text/toKoreanTime';
import { useIndexedItems } from '../useIndexedItems';

/** Of several deals that run at once the first of these counts. */
const dealTypes = ['lureDeal', 'brandDeal', 'limitedQuantityDeal', 'timeDeal', 'newBrandDeal'];

interface TimedDeal extends DealItemInfo {
  displayStartDate: string;
  displayEndDate: string;
}

/** The deal in whose price the product is sold now. A test decides whether the list says so. */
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

/**
 * Products whose price beats that of an outside market, which stands beside them as `externalCoupangPrice`. The list goes
 * on until it finds some that `isShown`.
 */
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
              // Where cards look for it first.
              dealOptionsInfoByGeneralOption: findRunningDeal(item),
            }))
            .filter(isShown),
        }
      );
    },
  });

/** By more than half a percent, or it is not worth a word. */
export function isCheaperThanCompetitor({
  externalCoupangPrice,
  teamPurchasePrice = 0,
}: LegacyItem) {
  const competitorPrice = Number(externalCoupangPrice);
  return teamPurchasePrice > 0 && (competitorPrice - teamPurchasePrice) / competitorPrice > 0.005;
}
