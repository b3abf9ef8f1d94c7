import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { alert } from '../platform/dialogs';
import { requestSession } from './requestSession';
import { type RequestOptions, send, withToken } from './send';

/** The options with the session headers merged in; the given record stays as it is. */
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
 * Not when Kakao refuses its own token, nor when the request was sent in a session that has been replaced since:
 * a guest who loses the token loses the account.
 */
const endsSession = (address: string, token: string) =>
  token !== '' && token === requestSession.token() && !address.startsWith(AppConfig.kakaoApiUrl);

/**
 * Sends every REST request of the application. An expired session ends here, once for however many
 * requests find out together; a service in maintenance shows its page and answers nobody.
 */
export async function fetchWrapper(
  address: string,
  options?: RequestOptions,
  sessionHeaders = true,
): Promise<Response> {
  const token = requestSession.token();
  const response = await send(address, updateHeader(options, sessionHeaders));

  if (response.status === 401 && endsSession(address, token)) {
    await requestSession.signOut();
    alert('인증이 만료되어 로그아웃되었습니다. 다시 로그인해 주세요.', '', [
      { onPress: requestSession.goOnAsGuest },
    ]);
  }

  if (response.status === 503) {
    const body = await response.clone().json();
    if (response.headers.get('X-Maintenance-Mode') === 'true' || body?.mode === 'maintenance') {
      requestSession.showMaintenance(body?.html);
      throw new Error('maintenance mode');
    }
  }

  return response;
}
