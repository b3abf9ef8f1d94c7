/*
 * Exchanges a Kakao access token for a membership and then opens the screen that required the
 * sign-in. The Kakao profile and consents are fetched first, unusable accounts are refused, and
 * one idempotent backend request carries the rest. The status of the response selects the branch:
 * new member, existing member with a token, mismatched birth date or failure. The two member
 * branches go on to the success callback and the navigation. The result is `success: true`,
 * `success: false` after a refusal, or `undefined` if there is no outcome or customer service is
 * offered instead.
 */
import { readSignUpLinkParams } from '../links/launchLink';
import type { FarmLinkParams, SignInProduct } from '../navigation/SignInParams';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { type IdempotencyKey, sendIdempotent } from '../net/idempotencyKeys';
import { reportMessage } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import type { CheckInInvitation } from '../stores/MainStackStore';
import { UserStore } from '../stores/UserStore';
import { getOwnValue } from './getOwnValue';
import { handleLoginError } from './handleLoginError';
import { existingMemberStatus, LOGIN_TYPES } from './loginConstants';
import { openCustomerService } from './openCustomerService';
import { parseKakaoConsents } from './parseKakaoConsents';
import { postSignInDestinations } from './postSignInDestinations';
import { resolveSignUpOutcome, signUpSuccessStatus } from './resolveSignUpOutcome';
import { setupAppsFlyerUID } from './setupAppsFlyerUID';
import { startMemberSession } from './startMemberSession';
import { updateCartInviteDiscounts } from './updateCartInviteDiscounts';
import { updateStoresAfterSignUp } from './updateStoresAfterSignUp';

export type SignInLinkParams = FarmLinkParams & CheckInInvitation;

export interface KakaoLoginOptions {
  onLoginSuccess?: () => void;
  handleMigrateUserData?: (guestId: string) => Promise<void>;
  /** Returns whether the user has left the screen. Then no screen opens after the sign-in. */
  hasLeft?: () => boolean;
}

const birthDateMismatchStatus = 2002;

/**
 * Returns the failed result together with showing the alert, so that a check can end the flow in
 * one `return`.
 */
const failSignIn = (message: string) => {
  alert('카카오 로그인 실패', message);
  return { success: false };
};

const offerCustomerService = () =>
  alert('카카오 로그인 실패', '생년월일이 달라요. 고객센터로 문의 주시면, 해결을 도와드려요.', [
    { text: '취소', style: 'cancel' },
    {
      text: '고객센터 가기',
      onPress: () => openCustomerService('카카오톡이 설치되어있는지 확인해주세요.'),
    },
  ]);

/** For example, "+82 10-1234-5678" becomes "82" and "01012345678". */
function splitPhoneNumber(text: string) {
  // Needs the space after the country code: without one, the whole text would count as the country
  // code and the number would be just "0". The added 0 is the leading digit that the international
  // form leaves out.
  const [country = '', ...numberParts] = text.split(' ');
  return {
    countryCode: country.replaceAll('+', ''),
    phoneNumber: `0${numberParts.join('').replaceAll('-', '')}`,
  };
}

/**
 * Loads the profile and the agreed terms at the same time. If either request fails, the whole call
 * rejects, so the sign-in never goes on with a profile whose consents are unknown.
 */
async function fetchKakaoAccount(accessToken: string) {
  const [profile, terms] = await Promise.all([
    BackendApis.getKakaoProfile(accessToken),
    BackendApis.getKakaoAllowedServiceTerms(accessToken),
  ]);
  // An empty list of terms passes this check. It means that the user agreed to nothing, whereas a
  // missing list means that the answer is unusable.
  if (!profile || !terms?.allowed_service_terms) throw new Error('Kakao returned no profile.');
  return {
    ...profile,
    consents: parseKakaoConsents(terms.allowed_service_terms.map(({ tag }) => tag)),
  };
}

/** Continues with the feature that required the sign-in. Unlike phone sign-in, there are no screens to close first. */
async function navigateAfterKakaoSignIn(
  navigation: AppNavigation,
  origin: string | undefined,
  link: SignInLinkParams,
  product: SignInProduct,
) {
  // Copies just the four farm fields, so that the check-in fields of the combined link don't reach
  // the farm screen.
  const { isFromGrovioLink, zumivoInvitorId, shareType, enteringType } = link;
  const farmLink = { isFromGrovioLink, zumivoInvitorId, shareType, enteringType };
  // The entries are functions, so nothing opens until one is picked. The optional call covers an
  // origin without an entry, including `undefined`: the user then stays where they are.
  await getOwnValue(
    {
      OrderMain: () => postSignInDestinations.checkout(navigation),
      ProductDetailScreen: () => postSignInDestinations.product(navigation, product),
      GrovioQuickLink: () =>
        postSignInDestinations.farm(navigation, isFromGrovioLink ? farmLink : {}),
      DailyCheckinQuickLink: () =>
        postSignInDestinations.checkIn(navigation, link.webCheckIn ? link : undefined),
      Pemzi: () => postSignInDestinations.pemzi(navigation),
      Shorts: () => postSignInDestinations.shorts(navigation),
      Lokri: () => postSignInDestinations.lokri(navigation),
      Nubelo: () => postSignInDestinations.nubelo(navigation),
      Drama: () => postSignInDestinations.drama(navigation),
    },
    origin,
  )?.();
}

/**
 * Signs the user up or in with Kakao. Shows an alert if the sign-in is refused, and throws after an unexpected error.
 */
async function pressKakaoLogin(
  navigation: AppNavigation,
  { accessToken }: { accessToken: string },
  origin?: string,
  linkContext: SignInLinkParams = {},
  productContext: SignInProduct = {},
  { onLoginSuccess, handleMigrateUserData, hasLeft }: KakaoLoginOptions = {},
): Promise<{ success: boolean } | undefined> {
  // All checks of the account come before the backend request, so a refused account changes
  // nothing there. An account without a registered number gets an alert, but one that claims a
  // number and doesn't deliver it throws at the last check.
  const { id, kakao_account: account, consents } = await fetchKakaoAccount(accessToken);
  if (!account?.has_phone_number)
    return failSignIn(
      '해당 계정은 전화번호 등록이 되어있지 않아서 회원가입이 불가합니다. 다른 카카오 계정을 사용해주시거나, 일반 로그인을 이용해주세요.',
    );
  if (!account.profile)
    return failSignIn(
      '카카오톡 계정 정보가 없습니다. 다른 카카오 계정을 사용해주시거나, 일반 로그인을 이용해주세요.',
    );
  if (!account.phone_number) throw new Error('Kakao returned no phone number.');

  const { nickname, profile_image_url: image, thumbnail_image_url: thumbnail } = account.profile;
  const { countryCode, phoneNumber } = splitPhoneNumber(account.phone_number);
  const link = await readSignUpLinkParams();
  // Only a report: the sign-in continues with push messages turned off.
  if (!consents.push) reportMessage('setting push notification to false in kakao login');

  // The arguments are positional. Note that the thumbnail comes before the full image here, while
  // the destructuring above reads them the other way round.
  const signUp = (accountId: number, requestId: IdempotencyKey) =>
    BackendApis.setUserInfoByKakaoLogin(
      accountId,
      nickname,
      thumbnail,
      image,
      account.birthday,
      account.birthyear,
      account.birthday_type,
      countryCode,
      phoneNumber,
      account.gender,
      UserStore.userInfo.testGroup,
      consents.push,
      consents.marketing,
      consents.night,
      link,
      accessToken,
      requestId,
    );
  // Passes only `id`, because `sendIdempotent` recognizes a retry by equal arguments. The token may differ in a retry.
  const response = await resolveSignUpOutcome(sendIdempotent(signUp, id));
  if (!response) return undefined;

  // The user already gets a dialog with a way forward, so the result is `undefined` and not a
  // failure.
  if (response.status === birthDateMismatchStatus) {
    offerCustomerService();
    return undefined;
  }
  // A new member doesn't go through `startMemberSession`, and `handleMigrateUserData` isn't used.
  // The stores are filled from the Kakao profile instead, with an empty name if there is no
  // nickname.
  if (response.status === signUpSuccessStatus) {
    setupAppsFlyerUID();
    // Former members don't get the benefits of a first purchase again (see `isFirstPayment`).
    await UserStore.loadLeftUser(phoneNumber);
    updateStoresAfterSignUp(
      {
        userName: nickname ?? '',
        userImageUri: image,
        thumbnailUserImageUri: thumbnail,
        phoneNumber,
      },
      consents,
    );
  } else if (response.status === existingMemberStatus && response.data?.token) {
    // Awaited before the steps that follow. If starting the session fails, the error leaves this
    // function, and neither `onLoginSuccess` nor the navigation runs.
    await startMemberSession(response.data.token, handleMigrateUserData);
    await UserStore.loadLeftUser(phoneNumber);
    UserStore.setIsNewUser(true);
    await updateCartInviteDiscounts(false);
  } else {
    // Also reached by an existing member whose response has no token, because a session can't
    // start without one.
    handleLoginError(LOGIN_TYPES.KAKAO);
    return { success: false };
  }
  onLoginSuccess?.();
  // `hasLeft` is asked only now, after all requests and the callback, so leaving the screen at any
  // point before counts. The result is still a success, because the sign-in itself is complete.
  if (!hasLeft?.()) await navigateAfterKakaoSignIn(navigation, origin, linkContext, productContext);
  return { success: true };
}

export const KakaoLoginFlow = { pressKakaoLogin };
