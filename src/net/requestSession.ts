/** `app` and `stores` provide these functions at start-up, because `net` can't import modules from these folders. */
export interface RequestSession {
  token: () => string;
  /** Whether the session is so new that some replicas of the backend may not know it yet. */
  isNew: () => boolean;
  userId: () => string;
  /** `undefined` unless the user belongs to Vesma's staff. */
  staffUserId: () => string | undefined;
  signOut: () => Promise<void>;
  continueAsGuest: () => Promise<void>;
  showMaintenance: (html: string) => void;
}

export const requestSession: RequestSession = {
  token: () => '',
  isNew: () => false,
  userId: () => '',
  staffUserId: () => undefined,
  signOut: async () => {},
  continueAsGuest: async () => {},
  showMaintenance: () => {},
};

export function provideRequestSession(session: Partial<RequestSession>) {
  Object.assign(requestSession, session);
}
