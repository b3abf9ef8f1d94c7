import type { UserInfo } from '../net/records/UserInfo';
import { serverNow } from '../stores/serverClock';
import { UserStore } from '../stores/UserStore';

type Profile = Pick<
  UserInfo,
  'userName' | 'phoneNumber' | 'userImageUri' | 'thumbnailUserImageUri'
>;

export interface NotificationConsents {
  push: boolean;
  marketing: boolean;
  night: boolean;
}

/** Changes the stored user record instead of reloading it, because the new member keeps the guest's id and session. */
export function updateStoresAfterSignUp(
  profile: Profile,
  { push, marketing, night }: NotificationConsents,
) {
  UserStore.changeUserInfo({
    ...profile,
    needsLogin: false,
    registeredAt: new Date(serverNow()).toISOString(),
    // Changed only on this device, because the sign-up request has already sent this setting to the backend.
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
