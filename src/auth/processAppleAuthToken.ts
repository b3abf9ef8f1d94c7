/** Reads the user's id and email from an Apple token. Doesn't check the token's signature, because the backend does. */
export function processAppleAuthToken(identityToken: string): {
  appleUserId: string;
  email?: string;
} {
  try {
    const payload = identityToken.split('.')[1]!.replaceAll('-', '+').replaceAll('_', '/');
    const { sub, email } = JSON.parse(atob(payload));
    if (sub) return { appleUserId: sub, email };
  } catch {
    // The error is thrown below, as for a token without an id.
  }
  throw new Error('Invalid Apple authentication token');
}
