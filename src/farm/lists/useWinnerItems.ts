import { BackendApis } from '../../net/BackendApis';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { MatrixUtils } from '../../stores/MatrixUtils';
import { useIndexedItems } from '../useIndexedItems';

/** Products whose price beats that of an outside market, which stands beside them as `externalCoupangPrice`. */
export const useWinnerItems = (visit: string) =>
  useIndexedItems({
    queryKey: ['winnerItems', visit],
    loadEntries: () => BackendApis.getWinnerItemIndices(),
    loadItems: async (entries) => {
      const answer = await BackendApis.getWinnerItemInfo(MatrixUtils.shuffleArray([...entries]));
      const outsidePrices = new Map(
        entries.map(({ itemWinnerItemId, price }) => [itemWinnerItemId, price]),
      );
      return (
        answer && {
          ...answer,
          data: answer.data?.map((item) => ({
            ...item,
            externalCoupangPrice: outsidePrices.get(item._id),
          })),
        }
      );
    },
  });

/** By more than half a percent, or it is not worth a word. */
export function isCheaperHere({ externalCoupangPrice, teamPurchasePrice = 0 }: LegacyItem) {
  const outside = Number(externalCoupangPrice);
  return teamPurchasePrice > 0 && (outside - teamPurchasePrice) / outside > 0.005;
}
