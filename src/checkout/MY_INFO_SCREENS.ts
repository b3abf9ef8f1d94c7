/*
 * Maps route names to themselves; `satisfies` rejects names outside `MainStackRoute` but keeps the
 * literal types.
 */
import type { MainStackRoute } from '../navigation/routes';

export const MY_INFO_SCREENS = {
  MyOrderListScreen: 'MyOrderListScreen',
  PrePayItemsScreen: 'PrePayItemsScreen',
  CouponListScreen: 'CouponListScreen',
  TotalItemReviewScreen: 'TotalItemReviewScreen',
  QuestionTabNavigator: 'QuestionTabNavigator',
} as const satisfies Partial<Record<MainStackRoute, MainStackRoute>>;
