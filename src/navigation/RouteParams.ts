import type { ProductDetailScreenParams } from './ProductDetailScreenParams';
import type { RouteName } from './routes';
import type { AskingProduct, FarmLinkParams, SignInParams } from './SignInParams';

/**
 * What a caller may hand to a screen, for the routes that take something. Any link can name any route with any
 * parameters or none, so every member is optional and a screen bears its absence.
 */
export interface RouteParams {
  SecondSplashScreen: {
    /** The address of a picture. */
    renderImage?: string;
    /** A page to show instead. */
    renderScript?: string;
  };
  ProductDetailScreen: ProductDetailScreenParams;
  MainStackDItemScreen: ProductDetailScreenParams;
  MainBMyInfoScreen: FarmLinkParams &
    Pick<SignInParams, 'origin' | 'info'> & { loginImage?: string };
  LoginPhoneAndAuthScreen: SignInParams & AskingProduct;
  LoginDetailInfoInputScreen: SignInParams & { phoneNumber?: string };
}

export type ParamsOf<Name> = (Name extends keyof RouteParams
  ? RouteParams[Name]
  : Record<string, unknown>) & {
  /** The route from whose screen the navigation was made. */
  previous_screen_name?: string;
};

export type AnyRouteName = RouteName | (string & {});
