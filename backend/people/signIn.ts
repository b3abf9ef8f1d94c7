import type { Accounts } from '../books/Accounts';
import type { Database } from '../books/createDatabase';
import { giveWelcomeCoupons } from '../coupons/coupons';
import { kakaoAccounts } from '../firstDay/people';
import {
  type Feature,
  HttpError,
  pickFields,
  requireStrings,
  requireUser,
} from '../server/Backend';
import type { User } from '../server/User';

const mobileNumber = /^01\d{7,9}$/;
const notices = {
  wrong: '인증번호를 다시 확인해주세요.',
  spent: '인증번호를 다시 받아주세요.',
  blocked: '인증번호를 너무 많이 틀렸습니다. 한 시간 뒤에 다시 시도해주세요.',
};
/** The groups of experiments into which the device has put the guest. */
const groupsOf = ({ testGroup }: { testGroup?: object }) =>
  pickFields(testGroup, Object.keys(Object(testGroup)));
const statusOf = { wrong: 400, spent: 410, blocked: 429 };

/** Becoming a member, and coming back as one. A phone number is proved by a code, a Kakao account by its token. */
export function signIn({
  accounts,
  codes,
  coupons,
  farmInvitations,
  receivedLinks,
}: Database): Feature {
  const guestOf = (user: User) => {
    if (!user.needsLogin) throw new HttpError(400);
    return user;
  };

  const checkCode = (user: User, phoneNumber: unknown, code: unknown) => {
    const fault = codes.faultOf(user, phoneNumber, code);
    if (fault) throw new HttpError(statusOf[fault]);
  };

  const takeOver = (guest: User, member: User) => {
    receivedLinks.handOver(guest, member);
    farmInvitations.handOver(guest, member);
    return accounts.takeOver(guest, member);
  };

  /** A member with this number signs in, if the birth date fits; otherwise the guest becomes one. */
  const enter = (guest: User, identity: Parameters<Accounts['makeMember']>[1], more: object) => {
    const { phoneNumber, birthday, kakaoAccountId } = identity;
    const known =
      kakaoAccountId === undefined ? undefined : accounts.memberWithKakao(kakaoAccountId);
    const member = known ?? accounts.memberWithPhone(phoneNumber);
    if (!member) {
      accounts.makeMember(guest, identity);
      Object.assign(guest, more);
      giveWelcomeCoupons(coupons, guest);
      return { status: 200, data: { userId: guest._id } };
    }
    if (!known && !accounts.isBirthdayOf(member, birthday)) return { status: 2002 };
    if (kakaoAccountId !== undefined) accounts.connectKakao(member, kakaoAccountId);
    return { status: 2001, data: { token: takeOver(guest, member), userId: member._id } };
  };

  return {
    rest: {
      'POST /backend/users/verification-numbers': (call) => {
        const user = requireUser(call);
        const { phoneNumber } = requireStrings(call.body, ['phoneNumber']);
        if (!mobileNumber.test(phoneNumber)) throw new HttpError(400);
        codes.send(user, phoneNumber);
        const existingUser = accounts.memberWithPhone(phoneNumber) !== undefined;
        return { data: { existingUser, limited: false } };
      },

      /** The code alone is only checked. With the member's birth date it brings the member's session. */
      'POST /backend/users/login': (call) => {
        const user = requireUser(call);
        const { phoneNumber, verificationNumber, birthday } = call.body;
        checkCode(user, phoneNumber, verificationNumber);
        // A member proves another number in this way.
        if (birthday === undefined) return { status: 200, data: {} };
        const guest = guestOf(user);
        const member = accounts.memberWithPhone(phoneNumber);
        if (!member || !accounts.isBirthdayOf(member, birthday)) {
          codes.takeTry(guest);
          throw new HttpError(400);
        }
        codes.use(guest);
        const token = takeOver(guest, member);
        return { status: 200, data: { token, birthday, userId: member._id } };
      },

      'POST /backend/users/login/app': (call) => {
        const guest = guestOf(requireUser(call));
        const { phoneNumber, verificationNumber, ...form } = call.body;
        const { userName } = requireStrings(call.body, ['userName']);
        checkCode(guest, phoneNumber, verificationNumber);
        const birthday = `${form.birthYear}${form.birthMonthAndDay}`;
        const answer = enter(
          guest,
          { userName, phoneNumber, birthday },
          {
            ...pickFields(form, ['gender']),
            testGroup: groupsOf(form),
            pushNotificationSetting: {
              receivingPushNotification: form.receivingPushNotification,
              receivingAdsNotification: form.receivingAdsNotification,
              receivingNightNotification: form.receivingNightNotification,
            },
          },
        );
        // Whoever owns the number by now does not know the birth date of the member who had it.
        if (answer.status === 2002) codes.takeTry(guest);
        else codes.use(guest);
        return answer;
      },

      /** Who somebody is, Kakao says, not the request. */
      'POST /backend/users/login/app/kakao/v2': (call) => {
        const guest = guestOf(requireUser(call));
        const { kakaoAccessToken, ...form } = call.body;
        const kakao = kakaoAccounts.find(({ accessToken }) => accessToken === kakaoAccessToken);
        const { phone_number, profile, birthyear, birthday, gender } = kakao?.account ?? {};
        if (!kakao || !phone_number || !profile) throw new HttpError(400);
        return enter(
          guest,
          {
            userName: profile.nickname,
            phoneNumber: phone_number.replace(/^\+82 /, '0').replaceAll('-', ''),
            birthday: `${birthyear}${birthday}`,
            kakaoAccountId: kakao.id,
          },
          {
            gender,
            testGroup: groupsOf(form),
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

      'PUT /backend/users/update/user-phone-number': (call) => {
        const user = requireUser(call);
        const { newPhoneNumber, verificationNumber } = call.body;
        const fault = codes.faultOf(user, newPhoneNumber, verificationNumber);
        if (fault) return { data: { success: false, message: notices[fault] } };
        if (accounts.memberWithPhone(newPhoneNumber))
          return { data: { success: false, message: '이미 가입된 번호입니다.' } };
        codes.use(user);
        user.phoneNumber = newPhoneNumber;
        return { data: { success: true } };
      },
    },
  };
}
