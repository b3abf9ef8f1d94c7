import { AppConfig } from '../config/AppConfig';
import { nativeVersion } from '../platform/device';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';

export function userInitialSetting(extraData: object) {
  const { _id, userName, needsLogin, userImageUri } = UserStore.userInfo;
  const data = {
    _id,
    userName,
    codepushVersion: AppConfig.codePushVersion,
    appVersion: nativeVersion(),
    token: AuthStore.token,
    needsLogin,
    userImageUri,
    ...extraData,
  };
  return { type: 'userInitialSetting', data };
}
