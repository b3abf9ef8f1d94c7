/** The value of `pending`, or nothing when it fails or takes longer than the limit. Never fails. */
export const safeTimeOut = <Value>(
  pending: Promise<Value>,
  limitMs: number,
): Promise<Value | undefined> =>
  Promise.race([
    pending.catch(() => undefined),
    new Promise<undefined>((done) => setTimeout(done, limitMs)),
  ]);
