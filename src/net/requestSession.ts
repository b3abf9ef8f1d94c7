/**
 * What a request needs to know of the session. The stores are built on top of the requests,
 * so they hand this over at start-up instead of being imported here.
 */
export interface RequestSession {
  token: () => string;
  /** The signed-in user's id if that user belongs to Vesma's staff. */
  staffUserId: () => string | undefined;
  signOut: () => Promise<void>;
  showMaintenance: (html: string) => void;
}

export const requestSession: RequestSession = {
  token: () => '',
  staffUserId: () => undefined,
  signOut: async () => {},
  showMaintenance: () => {},
};

export function provideRequestSession(session: RequestSession) {
  Object.assign(requestSession, session);
}
