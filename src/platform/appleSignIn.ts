import { Platform } from 'react-native';

/** Sign-in with Apple is offered on iPhones only. */
export const IS_IOS = Platform.OS === 'ios';

export interface AppleCredential {
  /** Whether Apple has confirmed the sign-in. */
  isAuthorized: boolean;
  identityToken: string | null;
  familyName?: string | null;
  givenName?: string | null;
}

export const appleCancellationCode = 'ERR_REQUEST_CANCELED';

/** Always rejects, because there is no iPhone version. */
export async function signInWithApple(): Promise<AppleCredential> {
  throw new Error('Sign-in with Apple is available only on iPhones.');
}
