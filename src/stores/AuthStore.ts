import { BackendApis } from '../net/BackendApis';
import { replicaLagMs } from '../net/timeouts';
import { reportFailure } from '../platform/crashReporter';
import { deviceKeys } from '../platform/deviceKeys';
import { alert } from '../platform/dialogs';
import { signOutOfKakao, unlinkKakao } from '../platform/kakao';
import { readStored, removeStored } from '../platform/storage';
import { byReference, createStore, extendStore, writeOnly } from './createStore';

export const AUTH_TOKEN_KEY = deviceKeys.authToken;

const state = createStore({
  /** The session token, '' without a session. */
  token: byReference(''),
  /** Whether the phone number of the last verification request belongs to a member. '' before the first response. */
  isExistingUser: byReference<boolean | ''>(''),
  /** The verification code that a guest has entered. Never persisted. */
  verificationNumber: byReference(''),
  /** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
  needToConnectSocket: writeOnly(false),
  isOverCohortLimit: writeOnly(false),
});

const sessions = {
  /** Sessions that began in this app process, by token. */
  begun: new Map<string, { beganAt: number; userId?: string }>(),
  endedToken: '',
};

/** Starts a session that the backend has just created. For an older session, use `setToken`. */
function beginSession(token: string, userId?: string) {
  sessions.begun.set(token, { beganAt: Date.now(), userId });
  state.setToken(token);
}

/** Whether the session is so new that a lagging replica may not know it yet. */
const isSessionNew = () =>
  Math.abs(Date.now() - (sessions.begun.get(state.token)?.beganAt ?? 0)) < replicaLagMs;

/** Returns `false` if the current session is known to belong to somebody else. */
const isSessionOf = (userId: string) =>
  (sessions.begun.get(state.token)?.userId ?? userId) === userId;

async function loadToken(): Promise<string> {
  if (state.token) return state.token;
  const storedToken = await readStored(AUTH_TOKEN_KEY);
  // Ignores the token of an ended session, which stays on the device if its deletion fails.
  if (storedToken && storedToken !== sessions.endedToken) state.setToken(storedToken);
  return state.token;
}

/** Rejects if the persisted token could not be deleted, because the next start would use the token. */
async function endSession() {
  sessions.endedToken = state.token || sessions.endedToken;
  // Clears the token at once, so that simultaneous 401 responses don't sign out several times.
  state.setToken('');
  const removal = removeStored(deviceKeys.sessionUserId).catch(reportFailure);
  await removeStored(AUTH_TOKEN_KEY);
  await removal;
}

/** `onAfter` gets `false` if the token could not be deleted from the device. */
async function logout({
  onAfter,
}: {
  onAfter?: (isForgotten: boolean) => void;
} = {}): Promise<void> {
  const isForgotten = await endSession().then(
    () => true,
    (error) => {
      reportFailure(error);
      return false;
    },
  );
  await signOutOfKakao().catch(() => {});
  onAfter?.(isForgotten);
}

async function resign({ onAfter }: { onAfter: () => void }): Promise<void> {
  const response = await BackendApis.leaveZumivoService();
  // Even without a successful response, status 410 confirms that the account is gone.
  const isAccountGone =
    response?.status === 200 || (await BackendApis.loadUserInfo())?.status === 410;
  if (!isAccountGone) {
    alert('', '주미보 탈퇴에 실패했습니다. 잠시 후 다시 시도해주세요.');
    return;
  }
  unlinkKakao().catch(() => {});
  // Ignores errors. A token that stays on the device is useless, because its account was deleted.
  await endSession().catch(() => {});
  alert(
    '',
    '주미보 탈퇴가 완료되었습니다.\n\n더 좋은 서비스로 찾아뵐 수 있도록 최선을 다하겠습니다.\n\n감사합니다.',
    [{ text: '확인', onPress: onAfter }],
  );
}

/** The user's session. Code that sets a new token also has to persist the token. */
export const AuthStore = extendStore(state, {
  beginSession,
  isSessionNew,
  isSessionOf,
  loadToken,
  logout,
  resign,
});
