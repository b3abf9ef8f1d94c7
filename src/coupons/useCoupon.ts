import { useAppNavigation } from '../navigation/useAppNavigation';
import type { UserCoupon } from '../net/records/UserCoupon';

/** Returns a function that opens the coupon's product or list, or otherwise the home screen. */
export function useCoupon() {
  const navigation = useAppNavigation();
  return ({ condition }: UserCoupon) => {
    const { type, itemId, itemIds, screenName, sellerId } = condition ?? {};
    if (type === 'TimeDeal') navigation.push('TimeDealScreen');
    else if (type === 'CertainTimeDealItems')
      navigation.push('ProductDetailScreen', {
        itemId: itemIds?.[0],
        isFrom: 'CertainTimeDealItemsCoupon',
      });
    else if (type === 'CertainItemScreen') navigation.navigate('CertainItemScreen', { screenName });
    else if (type === 'bySeller' && sellerId)
      navigation.navigate('SellerItemsScreen', { sellerInfo: { _id: sellerId } });
    else if (type === 'bySeller' && itemId)
      navigation.push('ProductDetailScreen', {
        itemId,
        enteringComponent: 'CouponListScreen',
        isFrom: 'BySellerItemCoupon',
      });
    else
      navigation.navigate('MainBottomTabNavigator', { screen: 'MainALargeCategoryTabNavigator' });
  };
}
