import { useEffect } from 'react';
import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { writeStored } from '../platform/storage';
import { AppInitializationStore } from '../stores/AppInitializationStore';
import { UserStore } from '../stores/UserStore';

/** Persists the user's id, so that the next start can prefetch the data of the home screen. Use it in an `observer`. */
export function usePersistUserId() {
  const { _id, needsLogin } = UserStore.userInfo;
  const userId = AppInitializationStore.isInitialized ? _id : '';

  useEffect(() => {
    if (!userId) return;
    writeStored(deviceKeys.sessionUserId, userId).catch(reportFailure);
    if (!needsLogin) writeStored(deviceKeys.lastLoggedUserId, userId).catch(reportFailure);
  }, [userId, needsLogin]);
}
