import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { type RequestOptions, send, withToken } from './send';

/** The address of the API gateway. The service at `accountBackendUrl` is one of several services behind the gateway. */
export const apiGatewayOrigin = () => new URL(AppConfig.accountBackendUrl).origin;

/** Sends a request with the session token to a service behind the gateway. A 401 doesn't sign the user out. */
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
