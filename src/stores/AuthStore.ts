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
  /** The session token; an empty text while there is none. */
  token: byReference(''),
  /** Whether the number of the last verification request belongs to a member; '' before the first answer. */
  isExistingUser: byReference<boolean | ''>(''),
  /** The code by which a guest has proved a number, until the sign-up form carries it along. Kept nowhere else. */
  verificationNumber: byReference(''),
  /** The main stack connects the user's socket and takes the request back. */
  needToConnectSocket: writeOnly(false),
  /** The sign-up cohort is full. */
  isOverCohortLimit: writeOnly(false),
});

const sessions = {
  /** The sessions that began in this app process, by token. */
  begun: new Map<string, { beganAt: number; userId?: string }>(),
  endedToken: '',
};

/** Starts using a session that the backend has just created. Some responses name its user. */
function beginSession(token: string, userId?: string) {
  sessions.begun.set(token, { beganAt: Date.now(), userId });
  state.setToken(token);
}

/** Returns whether a lagging replica of the backend may not know the session yet. */
const isNew = () =>
  Math.abs(Date.now() - (sessions.begun.get(state.token)?.beganAt ?? 0)) < replicaLagMs;

/** Returns whether the session may be this user's. `UserStore` holds the previous user until the new one has loaded. */
const isSessionOf = (userId: string) =>
  (sessions.begun.get(state.token)?.userId ?? userId) === userId;

/** Gives the token in memory, else the one kept on the device, else an empty text. */
async function loadToken(): Promise<string> {
  if (state.token) return state.token;
  const storedToken = await readStored(AUTH_TOKEN_KEY);
  // The device may have failed to delete the ended session's token.
  if (storedToken && storedToken !== sessions.endedToken) state.setToken(storedToken);
  return state.token;
}

/** Rejects if the next start could still find the token. The user's id alone signs nobody in. */
async function forgetSession() {
  const removal = removeStored(deviceKeys.sessionUserId).catch(reportFailure);
  await removeStored(AUTH_TOKEN_KEY);
  await removal;
}

/**
 * Ends the session on this device. The next start registers a new guest, unless `isForgotten` is false: the device still
 * holds the token then.
 */
async function logout({
  onAfter,
}: {
  onAfter?: (isForgotten: boolean) => void;
} = {}): Promise<void> {
  sessions.endedToken = state.token || sessions.endedToken;
  // Requests that find out together that the session is over must end it only once.
  state.setToken('');
  const isForgotten = await forgetSession().then(
    () => true,
    (error) => {
      reportFailure(error);
      return false;
    },
  );
  await signOutOfKakao().catch(() => {});
  onAfter?.(isForgotten);
}

/** Deletes the account. */
async function resign({ onAfter }: { onAfter: () => void }): Promise<void> {
  const response = await BackendApis.leaveZumivoService();
  // After a lost response, or when the server has failed, the record tells whether the account is gone.
  const isAccountGone =
    response?.status === 200 || (await BackendApis.loadUserInfo())?.status === 410;
  if (!isAccountGone) {
    alert('', '주미보 탈퇴에 실패했습니다. 잠시 후 다시 시도해주세요.');
    return;
  }
  unlinkKakao().catch(() => {});
  // What still runs behind the farewell must not report an expired session.
  state.setToken('');
  // The account is gone either way, and the next start replaces a token without one.
  await forgetSession().catch(() => {});
  alert(
    '',
    '주미보 탈퇴가 완료되었습니다.\n\n더 좋은 서비스로 찾아뵐 수 있도록 최선을 다하겠습니다.\n\n감사합니다.',
    [{ text: '확인', onPress: onAfter }],
  );
}

/** The session of this device. Whoever sets a new token also writes it to the device. */
export const AuthStore = extendStore(state, {
  beginSession,
  isNew,
  isSessionOf,
  loadToken,
  logout,
  resign,
});
