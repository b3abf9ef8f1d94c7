import { provideRequestSession } from '../net/requestSession';
import { AuthStore } from './AuthStore';
import { displayMaintenanceMode } from './displayMaintenanceMode';
import { UserStore } from './UserStore';

/** Call this function before the first request. */
export function setUpRequestSession() {
  provideRequestSession({
    token: () => AuthStore.token,
    isNew: AuthStore.isSessionNew,
    userId: () => UserStore.userInfo._id ?? '',
    staffUserId: () => (UserStore.userInfo.isVesmaTeam ? UserStore.userInfo._id : undefined),
    signOut: () => AuthStore.logout(),
    showMaintenance: displayMaintenanceMode,
  });
}
