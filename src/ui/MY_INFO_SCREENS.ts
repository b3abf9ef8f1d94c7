import type { MainStackRoute } from '../navigation/routes';

/** The my-info screens that links and other screens open. */
export const MY_INFO_SCREENS = {
  MyOrderListScreen: 'MyOrderListScreen',
  PrePayItemsScreen: 'PrePayItemsScreen',
  CouponListScreen: 'CouponListScreen',
  TotalItemReviewScreen: 'TotalItemReviewScreen',
  QuestionTabNavigator: 'QuestionTabNavigator',
} as const satisfies Partial<Record<MainStackRoute, MainStackRoute>>;
