/** So long anybody waits for what they can go on without. */
export const briefTimeoutMs = 3000;

/** The value of `pending`, or nothing when it fails or takes longer than the limit. Never fails. */
export async function safeTimeOut<Value>(
  pending: Promise<Value>,
  limitMs = briefTimeoutMs,
): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<undefined>((done) => {
    timer = setTimeout(done, limitMs);
  });
  const value = await Promise.race([pending.catch(() => undefined), limit]);
  clearTimeout(timer);
  return value;
}
