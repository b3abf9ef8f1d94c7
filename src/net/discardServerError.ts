/**
 * The answer, if it says anything. A server that has failed may have done the work all the same. From 2000 on a status is
 * a word of the backend's own.
 */
export function discardServerError<Body>(response: Body | undefined): Body | undefined {
  const { status } = (response ?? {}) as { status?: unknown };
  const hasFailed = typeof status === 'number' && status >= 500 && status < 600;
  return hasFailed ? undefined : response;
}
