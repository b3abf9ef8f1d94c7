import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { alert } from '../platform/dialogs';
import { pause } from '../platform/pause';
import { requestSession } from './requestSession';
import { type RequestOptions, send, withToken } from './send';
import { timeouts } from './timeouts';

/** Adds the session headers, unless `sessionHeaders` is `false` or there is no session. */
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

/** Whether the URL belongs to a backend that can end the session or announce maintenance. Resolves ".." in the URL. */
const isCoreBackend = (url: string) =>
  [AppConfig.backendUrl, AppConfig.accountBackendUrl].some((base) =>
    new URL(url).href.startsWith(new URL(`${base}/`).href),
  );

const unauthorizedStatus = 401;
const goneStatus = 410;
const firstBackoffMs = 500;

let lastHealthyRequestAt = Number.NEGATIVE_INFINITY;
export function markHealthy(requestedAt: number) {
  lastHealthyRequestAt = requestedAt;
}

/** Sends a REST request. The response can sign the user out or open the maintenance page. */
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

  // The user may have signed in during the request. A stale 401 must not end the new session.
  const isCurrentSession = () => token && token === requestSession.token();
  const isSessionRejected = () =>
    [unauthorizedStatus, goneStatus].includes(response.status) && isCurrentSession();
  // A lagging replica may not know a new session yet, so a rejected GET request is sent again.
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
