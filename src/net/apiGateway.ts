import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { type RequestOptions, send, withToken } from './send';

/** The host of the API gateway. `accountBackendUrl` is one of several services there. */
export const apiGatewayOrigin = () => new URL(AppConfig.accountBackendUrl).origin;

/** Sends a request with the session token to another service of the gateway. A 401 doesn't sign the user out. */
export const fetchFromApiGateway = (path: string, options?: RequestOptions) =>
  send(
    apiGatewayOrigin() + path,
    withToken({
      ...options,
      headers: {
        ...options?.headers,
        'Content-Type': 'application/json',
        'x-app-codepush-version': codePushVersion,
      },
    }),
  );
