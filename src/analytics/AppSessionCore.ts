import { deviceKeys } from '../platform/deviceKeys';
import { newId } from '../platform/newId';
import { readStored, removeStored, writeStored } from '../platform/storage';

export const SESSION_EXPIRATION_MS = 30 * 60 * 1000;
export const SESSION_INFO_KEY = deviceKeys.userSession;

export interface SessionInfo {
  id: string;
  /** The user's last activity, in milliseconds since the epoch. */
  timestamp: number;
}

const noop = () => {};

async function readPersistedSession(): Promise<Partial<SessionInfo>> {
  try {
    return JSON.parse((await readStored(SESSION_INFO_KEY)) ?? '{}') ?? {};
  } catch {
    return {};
  }
}

/** The persisted analytics session. The expiry is checked only when the app starts or resumes. */
export class AppSessionCore {
  private session?: SessionInfo;
  private loading?: Promise<void>;

  preload() {
    this.load();
  }

  async load(): Promise<SessionInfo> {
    if (!this.session) {
      this.loading ??= this.restore();
      await this.loading;
    }
    return this.getOrCreateSession();
  }

  reload(): Promise<SessionInfo> {
    this.session = undefined;
    return this.load();
  }

  async getSessionId(): Promise<string> {
    return (await this.load()).id;
  }

  updateLastActiveTime() {
    if (this.session) this.saveSession({ id: this.session.id, timestamp: Date.now() });
  }

  clear() {
    this.session = undefined;
    this.loading = undefined;
    removeStored(SESSION_INFO_KEY).catch(noop);
  }

  getOrCreateSession(): SessionInfo {
    return this.session ?? this.saveSession({ timestamp: Date.now(), id: newId() });
  }

  private async restore() {
    const { id, timestamp } = await readPersistedSession();
    // The session may have been cleared or replaced while the stored session was being read.
    if (!this.loading || this.session) return;
    this.loading = undefined;
    const isFresh = Date.now() - (timestamp ?? Number.NaN) < SESSION_EXPIRATION_MS;
    if (id && isFresh) this.saveSession({ id, timestamp: Date.now() });
  }

  private saveSession(session: SessionInfo) {
    this.session = session;
    writeStored(SESSION_INFO_KEY, JSON.stringify(session)).catch(noop);
    return session;
  }
}
