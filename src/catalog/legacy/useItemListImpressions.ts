import { useRoute } from '@react-navigation/native';
import { AppConfig } from '../../config/AppConfig';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { UserStore } from '../../stores/UserStore';
import { GetRatingCount } from '../../ui/text/GetRatingCount';
import { ratingText } from '../../ui/text/ratingText';
import { useListImpressions } from '../useListImpressions';
import { ItemInfoFormulator } from './ItemInfoFormulator';
import { useProductImpression_Legacy } from './useProductImpression_Legacy';

interface Options<Row> {
  isFrom: string;
  isViewable: boolean;
  isHorizontal?: boolean;
  /** Adds price, badges and so on to impression records. */
  isLoggingMetaData?: boolean;
  /** `undefined` items are placeholders. */
  getItems: (
    row: Row,
    rowIndex: number,
  ) => { items: readonly (LegacyItem | undefined)[]; firstIndex: number };
}

function getUiMeta(item: LegacyItem) {
  const displayPriceType = ItemInfoFormulator.getDisplayPriceType(item);
  const { getRating, getRatingCount } = GetRatingCount(item);
  const isHidden = item.isAgeLimited && !UserStore.isSafeSearchOff;
  return {
    itemTitle: item.itemTitle,
    itemImageUri: isHidden ? AppConfig.ageLimitThumbnailUrl : item.mainImageUris?.[0],
    individualPurchasePrice: item.individualPurchasePrice,
    displayPriceType,
    displayedPrice: ItemInfoFormulator.getDisplayedPrice(item),
    // Most cards with a coupon price show a coupon label instead of the discount rate.
    discountRate:
      displayPriceType === 'default' ? ItemInfoFormulator.getDiscountRate(item) : undefined,
    reviewCount: getRatingCount,
    reviewScore: Number(ratingText(getRating)),
    badgeList: ItemInfoFormulator.getBadgeList(item).map(({ title }) => title),
    isBaroItem: ItemInfoFormulator.checkShowBaroItemBadge(item),
    isTodayDepartureItem: ItemInfoFormulator.checkShowTodayDepartureItemBadge(item),
    isRefundFreeItem: false,
  };
}

/** Records which products of a REST list were seen. Returns the list's `viewabilityConfigCallbackPairs`. */
export function useItemListImpressions<Row>({
  isFrom,
  isViewable,
  isHorizontal = false,
  isLoggingMetaData = false,
  getItems,
}: Options<Row>) {
  const params = useRoute().params as { initialComponent?: string; query?: string } | undefined;
  const logImpression = useProductImpression_Legacy({
    initialComponent: params?.initialComponent,
    isFrom,
    query: params?.query,
  });
  const type = isHorizontal ? 'unknown_horizontal' : 'unknown_vertical';
  return useListImpressions<Row>({
    isFrom,
    isViewable,
    isHorizontal,
    shouldKeepLastReportOnly: true,
    getProducts: (row, rowIndex) => {
      const { items, firstIndex } = getItems(row, rowIndex);
      return items.flatMap((item, column) => {
        if (!item) return [];
        const index = firstIndex + column;
        const { _id: itemId, itemTitle, title, recoMeta } = item;
        return {
          itemId,
          index,
          record: () => ({
            index,
            itemId,
            itemTitle: itemTitle ?? title ?? '',
            loggedAt: new Date(),
            recoMeta: recoMeta as object | undefined,
            isFrom,
            ...(isLoggingMetaData && { uiMeta: getUiMeta(item) }),
          }),
          log: () => logImpression(item, { index, type }),
        };
      });
    },
  });
}
