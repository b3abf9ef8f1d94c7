import type { UserInfo } from '../net/records/UserInfo';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';

type Profile = Pick<
  UserInfo,
  'userName' | 'phoneNumber' | 'userImageUri' | 'thumbnailUserImageUri'
>;

/** What the new member wants to hear. */
export interface NotificationConsents {
  push: boolean;
  marketing: boolean;
  night: boolean;
}

/**
 * The backend has made the guest a member in place, with the same id and the same session: the stores follow without
 * asking again.
 */
export function updateStoresAfterSignUp(
  profile: Profile,
  { push, marketing, night }: NotificationConsents,
) {
  UserStore.changeUserInfo({
    ...profile,
    needsLogin: false,
    registeredAt: new Date(serverNow()).toISOString(),
    // The form has told the backend.
    pushNotificationSetting: {
      ...UserStore.userInfo.pushNotificationSetting,
      receivingPushNotification: push,
    },
  });
  UserStore.setNotificationSettings(UserStore.userInfo);
  UserStore.setIsNewUser(true);
  UserStore.setNewUserTeamPurchaseTutorial(0);

  UserStore.setSmsNotificationSettings(push);
  UserStore.setNightNotificationSettings(night);
  UserStore.setAdsNotificationSettings(marketing);
  UserStore.setEmailNotificationSettings(push);
  UserStore.setPurchaseToastSettings(push);
  UserStore.setGrovioNotificationSettings(push);
  UserStore.setFollowAlarmNotificationSettings(push);
  UserStore.setShowMarketingResult(true);
}
