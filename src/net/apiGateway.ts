import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { type RequestOptions, send, withToken } from './send';

/** All services behind the gateway share one origin, which is taken from `accountBackendUrl`. */
export const apiGatewayOrigin = () => new URL(AppConfig.accountBackendUrl).origin;

/** Sends an authenticated request. A 401 response doesn't sign the user out. */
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
