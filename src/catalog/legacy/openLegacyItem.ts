import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ItemStore } from '../../stores/ItemStore';
import { checkNavigateInappropriate } from '../checkNavigateInappropriate';

const doubleTapGuardMs = 1000;

/** Opens a product page. Ignores further taps for a second. */
export function openLegacyItem(navigation: AppNavigation, params: ProductDetailScreenParams) {
  if (ItemStore.isLoadingItemScreen) return;
  ItemStore.setIsLoadingItemScreen(true);
  navigation.push('ProductDetailScreen', params);
  setTimeout(() => ItemStore.setIsLoadingItemScreen(false), doubleTapGuardMs);
}

type Context = Omit<ProductDetailScreenParams, 'itemId' | 'itemInfo' | 'nonDealTeamPurchasePrice'>;

/** Opens a product at its deal price. Shows a dialog instead if the user may not see the product. */
export function openDealItem(navigation: AppNavigation, item: LegacyItem, context: Context) {
  if (!checkNavigateInappropriate(navigation, item)) return;
  openLegacyItem(navigation, {
    ...context,
    // In some deals `_id` is the id of the deal's own record, not of the product.
    itemId: item.itemId ?? item._id,
    itemInfo: {
      ...item,
      optionsInfo: item.dealOptionsInfo,
      teamPurchasePrice: item.minDealTeamPurchasePrice,
    },
    nonDealTeamPurchasePrice: item.teamPurchasePrice,
  });
}
