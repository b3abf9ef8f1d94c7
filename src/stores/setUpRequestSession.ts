import { provideRequestSession } from '../net/requestSession';
import { AuthStore } from './AuthStore';
import { displayMaintenanceMode } from './displayMaintenanceMode';
import { UserStore } from './UserStore';

/** Start-up calls this before the first request: from then on requests know whose they are. */
export function setUpRequestSession() {
  provideRequestSession({
    token: () => AuthStore.token,
    isNew: AuthStore.isNew,
    userId: () => UserStore.userInfo._id ?? '',
    staffUserId: () => (UserStore.userInfo.isVesmaTeam ? UserStore.userInfo._id : undefined),
    signOut: () => AuthStore.logout(),
    showMaintenance: displayMaintenanceMode,
  });
}
