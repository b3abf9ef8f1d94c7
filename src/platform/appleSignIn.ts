import { Platform } from 'react-native';

/** Apple's sign-in exists on its own phones only. */
export const IS_IOS = Platform.OS === 'ios';

export interface AppleCredential {
  /** Apple still stands by this sign-in. */
  isAuthorized: boolean;
  identityToken: string | null;
  familyName?: string | null;
  givenName?: string | null;
}

/** The `code` of the error when the user closes Apple's sheet. */
export const appleCancellationCode = 'ERR_REQUEST_CANCELED';

/** Lets the user sign in at Apple, and asks for name and e-mail address. */
export async function signInWithApple(): Promise<AppleCredential> {
  throw new Error("Apple's sign-in exists on its own phones only.");
}
