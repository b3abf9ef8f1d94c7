/**
 * What requests need to know about the session. The stores provide these functions at start-up, because `net` can't
 * import the stores.
 */
export interface RequestSession {
  token: () => string;
  /** Whether the backend created the session so recently that some replicas may not know it yet. */
  isNew: () => boolean;
  userId: () => string;
  /** The user's id if they belong to Vesma's staff. */
  staffUserId: () => string | undefined;
  signOut: () => Promise<void>;
  /** Starts a guest session after signing out. */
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
