import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { ItemStore } from '../../stores/ItemStore';
import { checkNavigateInappropriate } from '../../ui/checkNavigateInappropriate';

const doubleTapGuardMs = 1000;

/** Opens the page of a product from an older list. A second press meanwhile opens nothing more. */
export function openLegacyItem(navigation: AppNavigation, params: ProductDetailScreenParams) {
  if (ItemStore.isLoadingItemScreen) return;
  ItemStore.setIsLoadingItemScreen(true);
  navigation.push('ProductDetailScreen', params);
  setTimeout(() => ItemStore.setIsLoadingItemScreen(false), doubleTapGuardMs);
}

type Context = Omit<ProductDetailScreenParams, 'itemId' | 'itemInfo' | 'nonDealTeamPurchasePrice'>;

/**
 * Opens a product at the price of the deal that `context.type` names. An age-limited one first asks the user what it
 * takes.
 */
export function openDealItem(navigation: AppNavigation, item: LegacyItem, context: Context) {
  if (!checkNavigateInappropriate(navigation, item)) return;
  openLegacyItem(navigation, {
    ...context,
    // Some deals have a record of their own for each product.
    itemId: item.itemId ?? item._id,
    itemInfo: {
      ...item,
      optionsInfo: item.dealOptionsInfo,
      teamPurchasePrice: item.minDealTeamPurchasePrice,
    },
    nonDealTeamPurchasePrice: item.teamPurchasePrice,
  });
}
