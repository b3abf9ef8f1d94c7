import type { ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';

type ScreenLoader = () => Promise<ComponentType>;

/** The my-info tab shows one of three screens; the native one goes by the name of the tab's route. */
export type ScreenName = RouteName | 'MyInfoWebviewScreen' | 'LoginScreen';

const loadProductPage: ScreenLoader = () =>
  import('../product/ProductDetailScreen').then((m) => m.ProductDetailScreen);

/** Loads a screen when it is first opened. A route without a row shows a placeholder with its name. */
export const screens: Partial<Record<ScreenName, ScreenLoader>> = {
  MainALargeCategoryTabNavigator: () =>
    import('../home/RecommendedProducts').then((m) => m.RecommendedProducts),
  ProductDetailScreen: loadProductPage,
  MainStackDItemScreen: loadProductPage,
  MainBMyInfoScreen: () => import('../myinfo/MyInfoScreen').then((m) => m.MyInfoScreen),
  LoginScreen: () => import('../auth/LoginScreen').then((m) => m.LoginScreen),
  LoginPhoneAndAuthScreen: () =>
    import('../auth/LoginPhoneAndAuthScreen').then((m) => m.LoginPhoneAndAuthScreen),
  LoginDetailInfoInputScreen: () =>
    import('../auth/LoginDetailInfoInputScreen').then((m) => m.LoginDetailInfoInputScreen),
};
