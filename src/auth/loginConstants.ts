import { AppConfig } from '../config/AppConfig';
import { pictureUrls } from '../ui/pictureUrls';

/** The ways to sign in, named like their icons. */
export const LOGIN_TYPES = { KAKAO: 'Kakao', APPLE: 'Apple', PHONE: 'Phone' } as const;
export type LoginType = (typeof LOGIN_TYPES)[keyof typeof LOGIN_TYPES];

/** What the backend calls the ways that end in the sign-up form. */
export const LOGIN_METHODS = { APPLE: 'apple-app', PHONE: 'normal-app' } as const;

/** The group that sees the partner's button. */
export const LOGIN_AD_BUTTON_AB_TEST_NAME = 'b';

/** The height of the dramas' picture in widths of the window, and its width in heights. */
export const IMAGE_WIDTH = 1.2;
export const IMAGE_RATIO = 0.7;
export const DEFAULT_LOGIN_IMAGE_URL = pictureUrls.login;
export const DRAMA_LOGIN_IMAGE_URL = pictureUrls.loginDrama;

/** Nobody uses it yet. */
export const KAKAO_CS_URL = AppConfig.kakaoCsUrl;
