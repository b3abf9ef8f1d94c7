import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { alert } from '../platform/dialogs';
import { pause } from '../platform/pause';
import { requestSession } from './requestSession';
import { type RequestOptions, send, withToken } from './send';
import { timeouts } from './timeouts';

/**
 * Returns a copy of the options. Adds the session headers if there is a session, unless `sessionHeaders` is `false`.
 */
export function updateHeader(options: RequestOptions = {}, sessionHeaders = true): RequestOptions {
  if (!sessionHeaders || !requestSession.token()) return { ...options };
  const staffUserId = requestSession.staffUserId();
  return withToken({
    ...options,
    headers: {
      ...options.headers,
      'x-app-codepush-version': codePushVersion,
      ...(staffUserId ? { 'x-user-id': staffUserId } : {}),
    },
  });
}

/**
 * Returns whether the URL belongs to one of the two services that can end the session or announce maintenance. Compares
 * normalized URLs, because a path from outside may contain "..".
 */
const isCoreBackend = (url: string) =>
  [AppConfig.backendUrl, AppConfig.accountBackendUrl].some((base) =>
    new URL(url).href.startsWith(new URL(`${base}/`).href),
  );

const unauthorizedStatus = 401;
const goneStatus = 410;
const firstBackoffMs = 500;

let lastHealthyRequestAt = Number.NEGATIVE_INFINITY;
/**
 * Call it after a successful health check, with the time when the check was sent. Responses to earlier requests then no
 * longer show the maintenance page.
 */
export function markHealthy(requestedAt: number) {
  lastHealthyRequestAt = requestedAt;
}

/**
 * Sends a REST request, and handles three responses of the core backends:
 * - 401: signs the user out, once even if several requests fail.
 * - 401 or 410 for a new session, which some replicas may not know yet: retries GET requests with backoff. Other
 *   requests return the response.
 * - maintenance: shows the maintenance page and throws.
 */
export async function fetchWrapper(
  url: string,
  options: RequestOptions = {},
  sessionHeaders = true,
): Promise<Response> {
  const token = sessionHeaders ? requestSession.token() : '';
  let sentAt = performance.now();
  const endsAt = sentAt + (options.timeoutMs ?? timeouts.default);
  let response = await send(url, updateHeader(options, sessionHeaders));
  if (![unauthorizedStatus, goneStatus, 503].includes(response.status) || !isCoreBackend(url))
    return response;

  // If another session has begun during the request, the new session must not be ended. Otherwise a guest would lose
  // the account.
  const isCurrentSession = () => token && token === requestSession.token();
  const isSessionRejected = () =>
    [unauthorizedStatus, goneStatus].includes(response.status) && isCurrentSession();
  for (let pauseMs = firstBackoffMs; isSessionRejected() && requestSession.isNew(); pauseMs *= 2) {
    const remainingMs = endsAt - performance.now() - pauseMs;
    if (options.method !== 'GET' || remainingMs < 0) return response;
    await pause(pauseMs);
    if (!isCurrentSession()) return response;
    sentAt = performance.now();
    response = await send(
      url,
      updateHeader({ ...options, timeoutMs: remainingMs }, sessionHeaders),
    );
  }

  const { status } = response;
  if (status === unauthorizedStatus && isCurrentSession()) {
    await requestSession.signOut();
    alert('인증이 만료되어 로그아웃되었습니다. 다시 로그인해 주세요.', '', [
      { onPress: requestSession.continueAsGuest },
    ]);
  }

  if (status === 503) {
    const body = await response.clone().json();
    if (response.headers.get('X-Maintenance-Mode') === 'true' || body?.mode === 'maintenance') {
      if (sentAt >= lastHealthyRequestAt) requestSession.showMaintenance(body?.html ?? '');
      throw new Error('maintenance mode');
    }
  }

  return response;
}
