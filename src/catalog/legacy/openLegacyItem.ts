import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { ItemStore } from '../../stores/ItemStore';

const guardMs = 1000;

/** Opens the page of a product from an older list. A second press meanwhile opens nothing more. */
export function openLegacyItem(navigation: AppNavigation, params: ProductDetailScreenParams) {
  if (ItemStore.isLoadingItemScreen) return;
  ItemStore.setIsLoadingItemScreen(true);
  navigation.push('ProductDetailScreen', params);
  setTimeout(() => ItemStore.setIsLoadingItemScreen(false), guardMs);
}
