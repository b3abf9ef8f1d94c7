/*
 * Turns guests into members, either by registering them or by signing them in to an existing
 * account. A code is first sent to a phone number and then checked by the login, registration and
 * number-change routes; Kakao sign-in relies on the Kakao account instead. Registration keeps the
 * guest's id, while signing in copies the guest's links and farm invitations to the member and
 * returns a new token. Failed birth dates count against the code, and success uses it up.
 */
import { giveWelcomeCoupons } from '../coupons/coupons';
import type { Accounts } from '../database/Accounts';
import type { Database } from '../database/createDatabase';
import { kakaoAccounts } from '../seeds/members';
import {
  type Feature,
  HttpError,
  pickFields,
  requireStrings,
  requireUser,
} from '../server/Feature';
import type { User } from '../server/User';

/**
 * Accepts 01 followed by seven to nine digits, without separators: 01012345678 passes,
 * 010-1234-5678 does not.
 */
const mobileNumber = /^01\d{7,9}$/;
const errorMessages = {
  wrong: '인증번호를 다시 확인해주세요.',
  spent: '인증번호를 다시 받아주세요.',
  blocked: '인증번호를 너무 많이 틀렸습니다. 한 시간 뒤에 다시 시도해주세요.',
};
/**
 * Object turns a missing testGroup into an empty object, so Object.keys does not throw.
 */
const pickTestGroups = ({ testGroup }: { testGroup?: object }) =>
  pickFields(testGroup, Object.keys(Object(testGroup)));
/**
 * Has the same keys as errorMessages: routes that throw use the status, the number change shows
 * the message.
 */
const errorStatuses = { wrong: 400, spent: 410, blocked: 429 };

export function signInFeature({
  accounts,
  verificationCodes,
  coupons,
  farmInvitations,
  receivedLinks,
}: Database): Feature {
  const requireGuest = (user: User) => {
    if (!user.needsLogin) throw new HttpError(400);
    return user;
  };

  const checkCode = (user: User, phoneNumber: unknown, code: unknown) => {
    const error = verificationCodes.check(user, phoneNumber, code);
    if (error) throw new HttpError(errorStatuses[error]);
  };

  // Carries over what the guest collected and returns the token for the member's session.
  const takeOver = (guest: User, member: User) => {
    receivedLinks.copyToMember(guest, member);
    farmInvitations.copyToMember(guest, member);
    return accounts.takeOver(guest, member);
  };

  /** Returns status 2001 after signing in, 200 after registration, and 2002 for a wrong birth date. */
  const signInOrRegister = (
    guest: User,
    identity: Parameters<Accounts['registerMember']>[1],
    fields: object,
  ) => {
    const { phoneNumber, birthday, kakaoAccountId } = identity;
    const kakaoMember =
      kakaoAccountId === undefined ? undefined : accounts.findMemberByKakaoId(kakaoAccountId);
    // A linked Kakao account takes precedence over the phone number, so members are still found
    // after their number has changed.
    const member = kakaoMember ?? accounts.findMemberByPhone(phoneNumber);
    if (!member) {
      accounts.registerMember(guest, identity);
      Object.assign(guest, fields);
      giveWelcomeCoupons(coupons, guest);
      return { status: 200, data: { userId: guest._id } };
    }
    // A phone number alone is not enough to sign in, since it may have a new owner. An account
    // already linked to this Kakao id needs no birth date.
    if (!kakaoMember && !accounts.hasBirthday(member, birthday)) return { status: 2002 };
    // After this, the next Kakao sign-in finds the member by id.
    if (kakaoAccountId !== undefined) accounts.connectKakao(member, kakaoAccountId);
    return { status: 2001, data: { token: takeOver(guest, member), userId: member._id } };
  };

  return {
    rest: {
      'POST /backend/users/verification-numbers': (request) => {
        const user = requireUser(request);
        const { phoneNumber } = requireStrings(request.body, ['phoneNumber']);
        if (!mobileNumber.test(phoneNumber)) throw new HttpError(400);
        verificationCodes.send(user, phoneNumber);
        const existingUser = accounts.findMemberByPhone(phoneNumber) !== undefined;
        return { data: { existingUser, limited: false } };
      },

      'POST /backend/users/login': (request) => {
        const user = requireUser(request);
        const { phoneNumber, verificationNumber, birthday } = request.body;
        // Runs before the member lookup, so a caller without a valid code learns nothing about the
        // account.
        checkCode(user, phoneNumber, verificationNumber);
        // Without a birth date, the request only checks the verification code, for example when a member changes the
        // phone number.
        if (birthday === undefined) return { status: 200, data: {} };
        const guest = requireGuest(user);
        const member = accounts.findMemberByPhone(phoneNumber);
        // An unknown number and a wrong birth date get the same answer, and both count as
        // failures.
        if (!member || !accounts.hasBirthday(member, birthday)) {
          verificationCodes.recordFailure(guest);
          throw new HttpError(400);
        }
        // The code works for one sign-in only; sending it again gives 410.
        verificationCodes.invalidate(guest);
        const token = takeOver(guest, member);
        return { status: 200, data: { token, birthday, userId: member._id } };
      },

      'POST /backend/users/login/app': (request) => {
        const guest = requireGuest(requireUser(request));
        const { phoneNumber, verificationNumber, ...form } = request.body;
        const { userName } = requireStrings(request.body, ['userName']);
        checkCode(guest, phoneNumber, verificationNumber);
        // Joins the parts into the format of stored birthdays: 1999 and 0101 give 19990101.
        const birthday = `${form.birthYear}${form.birthMonthAndDay}`;
        const result = signInOrRegister(
          guest,
          { userName, phoneNumber, birthday },
          {
            ...pickFields(form, ['gender']),
            testGroup: pickTestGroups(form),
            pushNotificationSetting: {
              receivingPushNotification: form.receivingPushNotification,
              receivingAdsNotification: form.receivingAdsNotification,
              receivingNightNotification: form.receivingNightNotification,
            },
          },
        );
        // A wrong birth date counts as a failed attempt.
        if (result.status === 2002) verificationCodes.recordFailure(guest);
        else verificationCodes.invalidate(guest);
        return result;
      },

      /** The name, phone number and birth date come from Kakao, because clients could forge these values. */
      'POST /backend/users/login/app/kakao/v2': (request) => {
        const guest = requireGuest(requireUser(request));
        const { kakaoAccessToken, ...form } = request.body;
        const kakao = kakaoAccounts.find(({ accessToken }) => accessToken === kakaoAccessToken);
        // The empty object lets an unknown token reach the check below and get a 400 instead of
        // failing here.
        const { phone_number, profile, birthyear, birthday, gender } = kakao?.account ?? {};
        if (!kakao || !phone_number || !profile) throw new HttpError(400);
        // The phone number is rewritten to the local form that members are found by: +82
        // 10-1234-5678 becomes 01012345678.
        return signInOrRegister(
          guest,
          {
            userName: profile.nickname,
            phoneNumber: phone_number.replace(/^\+82 /, '0').replaceAll('-', ''),
            birthday: `${birthyear}${birthday}`,
            kakaoAccountId: kakao.id,
          },
          {
            gender,
            testGroup: pickTestGroups(form),
            userImageUri: profile.profile_image_url,
            thumbnailUserImageUri: profile.thumbnail_image_url,
            pushNotificationSetting: {
              receivingPushNotification: form.appPushConsent,
              receivingAdsNotification: form.marketingConsent,
              receivingNightNotification: form.nightMarketingConsent,
            },
          },
        );
      },

      'PUT /backend/users/update/user-phone-number': (request) => {
        const user = requireUser(request);
        const { newPhoneNumber, verificationNumber } = request.body;
        // Calls check directly, because this route reports errors as a message in a normal
        // response instead of an error status.
        const error = verificationCodes.check(user, newPhoneNumber, verificationNumber);
        if (error) return { data: { success: false, message: errorMessages[error] } };
        // Returns before the code is invalidated, so a taken number does not use it up.
        if (accounts.findMemberByPhone(newPhoneNumber))
          return { data: { success: false, message: '이미 가입된 번호입니다.' } };
        verificationCodes.invalidate(user);
        user.phoneNumber = newPhoneNumber;
        return { data: { success: true } };
      },
    },
  };
}
