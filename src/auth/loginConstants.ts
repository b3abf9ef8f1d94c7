import { AppConfig } from '../config/AppConfig';
import { pictureUrls } from '../ui/pictures/pictureUrls';

/** The values are also the names of the icons. */
export const LOGIN_TYPES = { KAKAO: 'Kakao', APPLE: 'Apple', PHONE: 'Phone' } as const;
export type LoginType = (typeof LOGIN_TYPES)[keyof typeof LOGIN_TYPES];

/** The backend's names for the sign-in methods. */
export const LOGIN_METHODS = { APPLE: 'apple-app', PHONE: 'normal-app' } as const;

/** The user is already a member. The response contains the session token. */
export const existingMemberStatus = 2001;

/** Test group that sees `LoginAdButton`. */
export const LOGIN_AD_BUTTON_AB_TEST_NAME = 'b';

/** Despite its name, `IMAGE_WIDTH` sets the height of the drama picture, relative to the window's width. */
export const IMAGE_WIDTH = 1.2;
export const IMAGE_RATIO = 0.7;
export const DEFAULT_LOGIN_IMAGE_URL = pictureUrls.login;
export const DRAMA_LOGIN_IMAGE_URL = pictureUrls.loginDrama;

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const KAKAO_CS_URL = AppConfig.kakaoCsUrl;
