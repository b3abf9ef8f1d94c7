import type { ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';

type ScreenLoader = () => Promise<ComponentType>;

/**
 * Some screens have no route of their own name. The my-info tab shows one of three, of which the native one goes by the
 * name of the tab's route, and the home's "브랜드딜" tab one of two.
 */
export type ScreenName =
  RouteName | 'MyInfoWebviewScreen' | 'LoginScreen' | 'BrandDealContentRouter';

const loadMediumCategory = () =>
  import('../categories/MediumCategoryTabNavigator').then((m) => m.MediumCategoryTabNavigator);

const loadProductPage: ScreenLoader = () =>
  import('../product/ProductDetailScreen').then((m) => m.ProductDetailScreen);

const loadSearch = () => import('../search/SearchScreenRouter').then((m) => m.SearchScreenRouter);

/** Loads a screen when it is first opened. A route without a row shows a placeholder with its name. */
export const screens: Partial<Record<ScreenName, ScreenLoader>> = {
  MainALargeCategoryTabNavigator: () =>
    import('../home/HomeTopTabNavigator').then((m) => m.HomeTopTabNavigator),
  LargeCategoryScreen: () =>
    import('../categories/LargeCategoryScreen').then((m) => m.LargeCategoryScreen),
  MediumCategoryTabNavigator: loadMediumCategory,
  MainStackBMediumCategoryTabNavigator: loadMediumCategory,
  CategoryGatheredScreen: () =>
    import('../categories/CategoryGatheredScreen').then((m) => m.CategoryGatheredScreen),
  ProductDetailScreen: loadProductPage,
  MainStackDItemScreen: loadProductPage,
  SearchScreen: loadSearch,
  MainStackCSearchScreen: loadSearch,
  MainBMyInfoScreen: () => import('../myinfo/MyInfoScreen').then((m) => m.MyInfoScreen),
  WebviewScreen: () => import('../hosts/WebviewScreen').then((m) => m.WebviewScreen),
  LoginScreen: () => import('../auth/LoginScreen').then((m) => m.LoginScreen),
  LoginPhoneAndAuthScreen: () =>
    import('../auth/LoginPhoneAndAuthScreen').then((m) => m.LoginPhoneAndAuthScreen),
  LoginDetailInfoInputScreen: () =>
    import('../auth/LoginDetailInfoInputScreen').then((m) => m.LoginDetailInfoInputScreen),
};
