/**
 * What a request needs to know of the session. The stores are built on top of the requests,
 * so they hand this over at start-up instead of being imported here.
 */
export interface RequestSession {
  token: () => string;
  /** The backend gave it so short a time ago that not all of its copies may know it. */
  isNew: () => boolean;
  userId: () => string;
  /** The signed-in user's id if that user belongs to Vesma's staff. */
  staffUserId: () => string | undefined;
  signOut: () => Promise<void>;
  /** Brings a guest in the place of whoever was signed out. */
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
