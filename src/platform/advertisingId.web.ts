/**
 * Rejects every call; being async, it never throws synchronously.
 */
export async function advertisingId(): Promise<string | undefined> {
  throw new Error('Browsers have no advertising id.');
}
