import { AppConfig } from '../../config/AppConfig';
import { leaveBreadcrumb, reportFailure } from '../../platform/crashReporter';
import type { IdempotencyKey } from '../idempotencyKeys';
import type { FeatureToggle } from '../records/FeatureToggle';
import type { LinkParams } from '../records/LinkParams';
import type { UserInfo } from '../records/UserInfo';
import { createServiceClient, dataOf, jsonHeader, noCache, type ServiceResponse } from '../service';
import { withoutNulls } from '../withoutNulls';

const { get, post, put, remove, withOptionalBody } = createServiceClient('backendUrl');
const accountBackend = createServiceClient('accountBackendUrl');
const accountJson = createServiceClient('accountBackendUrl', jsonHeader);
// Without `noCache`, browsers could return the cached response of another account.
const uncachedAccountBackend = createServiceClient('accountBackendUrl', noCache);

/** Requests to Kakao contain Kakao's token, and never the session token. */
const createKakaoService = (accessToken: string) =>
  createServiceClient(
    'kakaoApiUrl',
    {
      headers: {
        Authorization: `Bearer ${accessToken}`,
        'Content-Type': 'application/x-www-form-urlencoded;charset=utf-8',
      },
    },
    false,
  );

export interface Installation {
  uniqueId: string;
  os: 'android';
  appsFlyerUID?: string;
  appVersion: string;
  initialURL?: string;
  dynamicLink?: object;
  linkParams?: LinkParams;
  referrer?: string;
}

export interface AppUpdateThresholds {
  forceUpdateThreshold: number;
  mandatoryUpdateThreshold: number;
}

export interface CategoryWeightsAndVectors {
  /** Keyed by large category id or "total", then by medium category id. */
  weightsPerMediumCategories: Record<string, Record<string, number>>;
  /** Keyed by medium category id. */
  vectorsPerMediumCategories: Record<string, number[]>;
}

export interface Session {
  token: string;
  userId: string;
}

/** `token` is set only when an existing member signs in. A new member keeps the guest's token. */
export interface LoginResult extends Partial<Session> {
  /** As "YYYYMMDD". */
  birthday?: string;
}

export interface KakaoProfile {
  id: number;
  kakao_account?: {
    has_phone_number?: boolean;
    phone_number?: string;
    profile?: {
      nickname?: string;
      thumbnail_image_url?: string;
      profile_image_url?: string;
    };
    /** As "MMDD". */
    birthday?: string;
    birthday_type?: string;
    birthyear?: string;
    gender?: string;
  };
}

export interface SelfAuthenticationResult {
  success: boolean;
  code: number;
  response: object;
}

type BodySizeInfo = NonNullable<UserInfo['bodySizeInfo']>;
type Gender = 'male' | 'female';
type TestGroup = UserInfo['testGroup'];

export const account = {
  registerUserWithoutLogin: (dynamicLinkParams: LinkParams, OS: 'android') =>
    post.idempotent<Session>('/users/pre-login', { dynamicLinkParams, OS }),
  /** Reports failures, because the app can't work without the user record. */
  async loadUserInfo(): Promise<ServiceResponse<UserInfo> | undefined> {
    const path = '/legacy/api/v1/users/me';
    try {
      return withoutNulls(await (await uncachedAccountBackend.send('GET', path)).json());
    } catch (error) {
      leaveBreadcrumb({ error, url: AppConfig.accountBackendUrl + path });
      reportFailure(error);
      return undefined;
    }
  },
  getCurrentToggles: () => accountBackend.get<FeatureToggle[]>('/legacy/api/v1/users/toggles'),
  getCurrentDate: () => accountJson.get<string | number>('/legacy/api/v1/users/daily-check-in/now'),
  getUpdateThreshold: () => dataOf(get<AppUpdateThresholds>('/users/update-thresholds')),
  getCodePushVersion: (codePushVersion: string) =>
    get<boolean>('/users/codepush-versions', { codePushVersion }),
  userDeviceModelInfo: (deviceModelInfo: string, OSInfo: 'android') =>
    post('/users/device-model-info', { deviceModelInfo, OSInfo }),
  setAppsFlyerUID: (appsFlyerUID: string, userId?: string) =>
    post('/users/v2/appsflyer', { appsFlyerUID, userId }),
  saveInstallationLog: (installation: Installation) =>
    withOptionalBody.post('/installation', installation),
  getInitialVectorsAndWeightsByMediumCategories: () =>
    createServiceClient('backendUrl', noCache).get<CategoryWeightsAndVectors>(
      '/users/initial-params-new',
    ),
  getUserVectorsAndWeights: () => get<CategoryWeightsAndVectors>('/users/params'),

  uploadUserLinkUsage: (
    link: string,
    paramsInfo: object,
    screen: string | undefined,
    action: 'received' | 'generated',
  ) => post('/users/link-usages', { link, paramsInfo, screen, action }),
  getLinkReceivedInfo: (itemId = '') =>
    get<{ paramsInfo?: LinkParams; orderId?: string }>('/users/link-received-info', { itemId }),

  requestVerificationNumber: (phoneNumber: string, cohort: string | null, limit: number) =>
    dataOf(
      post<{ existingUser: boolean; limited: boolean }>('/users/verification-numbers', {
        phoneNumber,
        cohort,
        limit,
      }),
    ),
  attemptLogin: (
    userId: string,
    phoneNumber: string,
    verificationNumber: string,
    birthday?: string,
  ) =>
    post.idempotent<LoginResult>('/users/login', {
      userId,
      phoneNumber,
      verificationNumber,
      birthday,
    }),
  setUserInfoByNormalLogin: (
    userName: string,
    birthMonthAndDay: string,
    birthYear: string,
    countryCode: string,
    phoneNumber: string,
    gender: Gender,
    receivingPushNotification: boolean,
    receivingAdsNotification: boolean,
    receivingNightNotification: boolean,
    loginMethod: 'normal-app' | 'apple-app',
    testGroup: TestGroup,
    signUpDynamicLinkParams: LinkParams,
    verificationNumber: string,
  ) =>
    post.idempotent<LoginResult>('/users/login/app', {
      userName,
      birthMonthAndDay,
      birthYear,
      countryCode,
      phoneNumber,
      gender,
      receivingPushNotification,
      receivingAdsNotification,
      receivingNightNotification,
      loginMethod,
      testGroup,
      signUpDynamicLinkParams,
      verificationNumber,
    }),
  setUserInfoByKakaoLogin: (
    kakaoAccountId: number,
    userName: string | undefined,
    thumbnailUserImageUri: string | undefined,
    userImageUri: string | undefined,
    birthMonthAndDay: string | undefined,
    birthYear: string | undefined,
    birthdayType: string | undefined,
    countryCode: string | undefined,
    phoneNumber: string | undefined,
    gender: string | undefined,
    testGroup: TestGroup,
    appPushConsent: boolean,
    marketingConsent: boolean,
    nightMarketingConsent: boolean,
    signUpDynamicLinkParams: LinkParams,
    kakaoAccessToken: string,
    id: IdempotencyKey,
  ) =>
    post<LoginResult>(
      '/users/login/app/kakao/v2',
      {
        kakaoAccountId,
        userName,
        thumbnailUserImageUri,
        userImageUri,
        birthMonthAndDay,
        birthYear,
        birthdayType,
        countryCode,
        phoneNumber,
        gender,
        testGroup,
        appPushConsent,
        marketingConsent,
        nightMarketingConsent,
        signUpDynamicLinkParams,
        kakaoAccessToken,
      },
      id,
    ),
  setUserInfoByAppleLogin: (
    appleUserId: string,
    testGroup: TestGroup,
    appleIdentityToken: string,
  ) => post<LoginResult>('/users/login/app/apple', { appleUserId, testGroup, appleIdentityToken }),
  getKakaoProfile: (accessToken: string) =>
    // Without `secure_resource` Kakao returns "http:" image URLs, which phones don't load.
    createKakaoService(accessToken).get<never, KakaoProfile>('/v2/user/me', {
      secure_resource: true,
    }),
  getKakaoAllowedServiceTerms: (accessToken: string) =>
    createKakaoService(accessToken).get<never, { allowed_service_terms?: { tag: string }[] }>(
      '/v1/user/service/terms',
    ),
  checkLeftUser: (phoneNumber: string) =>
    get<{ addressRegisterLogsNum: number }[]>('/users/left-users', { phoneNumber }),

  getSelfAuthenticationInfoByImpId: (impUid: string) =>
    createServiceClient('backendUrl', jsonHeader).get<SelfAuthenticationResult>(
      '/users/self-authentication',
      { impUid },
    ),
  authenticatedInfo: (AuthResponse: object, isNotAbusing: boolean) =>
    put('/users/authenticated-info', { AuthResponse, isNotAbusing }),
  getAuthenticatedUsers: () => get<object[]>('/users/authenticated-users'),
  getAuthenticatedSubUsers: () =>
    get<{ subUserIdList: { subUserId: string; forgivenAt?: string }[] }[]>(
      '/users/authenticated-sub-users',
    ),

  setUserName: (userId: string, userName: string) =>
    put('/users/profiles/names', { userName, userId }),
  updateBodySizeInfo: (bodySizeInfo: BodySizeInfo) =>
    put('/users/update-body-size-info', { bodySizeInfo }),
  updateUserPhoneNumber: (
    currentPhoneNumber: string,
    newPhoneNumber: string,
    verificationNumber: string,
  ) =>
    put.idempotent<{ success: boolean; message?: string }>('/users/update/user-phone-number', {
      currentPhoneNumber,
      newPhoneNumber,
      verificationNumber,
    }),
  checkPastOrdersBeforeLeavingService: (phoneNumber: string) =>
    get<object[]>('/users/past-orders', { phoneNumber }),
  leaveZumivoService: () => remove('/users'),
};
