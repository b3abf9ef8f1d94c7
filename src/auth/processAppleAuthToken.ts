/** Reads the user's id and email from the token. Leaves the check of the signature to the backend. */
export function processAppleAuthToken(identityToken: string): {
  appleUserId: string;
  email?: string;
} {
  try {
    const payload = identityToken.split('.')[1]!.replaceAll('-', '+').replaceAll('_', '/');
    const { sub, email } = JSON.parse(atob(payload));
    if (sub) return { appleUserId: sub, email };
  } catch {
    // Ignores the parser's error, because this function throws a clearer one.
  }
  throw new Error('Invalid Apple authentication token');
}
