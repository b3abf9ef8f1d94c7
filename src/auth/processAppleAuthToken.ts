/** Who the owner of a token from Apple is. The backend looks whether Apple has signed it. */
export function processAppleAuthToken(identityToken: string): {
  appleUserId: string;
  email?: string;
} {
  try {
    const payload = identityToken.split('.')[1]!.replaceAll('-', '+').replaceAll('_', '/');
    const { sub, email } = JSON.parse(atob(payload));
    if (sub) return { appleUserId: sub, email };
  } catch {
    // Told below, like a token that names nobody.
  }
  throw new Error('Invalid Apple authentication token');
}
