import type { PushNotificationSetting } from '../net/records/UserInfo';
import type { Answer } from '../net/service';
import { UserStore } from '../stores/UserStore';
import { isSaved } from '../stores/user/isSaved';
import { showToast } from '../stores/user/toast';

export type Consent = Exclude<
  keyof PushNotificationSetting,
  'receivingCheckInNotificationTime' | 'showMarketingResult'
>;

export const hasConsented = (consent: Consent) =>
  UserStore.userInfo.pushNotificationSetting?.[consent] === true;

/** Turns a consent round, and back again when the server does not take it. Answers whether it did. */
export async function changeConsent(
  consent: Consent,
  send: (wanted: boolean) => Promise<Answer | undefined>,
): Promise<boolean> {
  const wanted = !hasConsented(consent);
  const request = send(wanted);
  const putBack = () => {
    // It may have been turned once more meanwhile.
    if (hasConsented(consent) === wanted)
      UserStore.changeUserInfo(
        {
          pushNotificationSetting: {
            ...UserStore.userInfo.pushNotificationSetting,
            [consent]: !wanted,
          },
        },
        request,
      );
  };
  if (await isSaved(request, () => hasConsented(consent) === wanted, putBack)) return true;
  showToast('알림 설정을 바꾸지 못했어요. 잠시 후 다시 시도해주세요.', 3000);
  return false;
}
