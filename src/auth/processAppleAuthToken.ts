/** The backend checks the token's signature. */
export function processAppleAuthToken(identityToken: string): {
  appleUserId: string;
  email?: string;
} {
  try {
    const payload = identityToken.split('.')[1]!.replaceAll('-', '+').replaceAll('_', '/');
    const { sub, email } = JSON.parse(atob(payload));
    if (sub) return { appleUserId: sub, email };
  } catch {
    // Falls through to the error below.
  }
  throw new Error('Invalid Apple authentication token');
}
