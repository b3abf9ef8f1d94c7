/** The value of `pending`, or nothing when it fails or takes longer than the limit. Never fails. */
export async function safeTimeOut<Value>(
  pending: Promise<Value>,
  limitMs: number,
): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<undefined>((done) => {
    timer = setTimeout(done, limitMs);
  });
  const value = await Promise.race([pending.catch(() => undefined), limit]);
  clearTimeout(timer);
  return value;
}
