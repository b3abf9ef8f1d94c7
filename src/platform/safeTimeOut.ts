/** So long anybody waits for what they can go on without. */
export const briefTimeoutMs = 3000;

/** The value of `promise`, or nothing when it fails or takes longer than the limit. Never fails. */
export async function safeTimeOut<Value>(
  promise: Promise<Value>,
  limitMs = briefTimeoutMs,
): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<undefined>((resolve) => {
    timer = setTimeout(resolve, limitMs);
  });
  const value = await Promise.race([promise.catch(() => undefined), timeout]);
  clearTimeout(timer);
  return value;
}
