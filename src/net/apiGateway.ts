import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { type RequestOptions, send, withToken } from './send';

/** The account gateway's host; its path "/account" is only one of the services there. */
export const apiGatewayOrigin = () => new URL(AppConfig.accountBackendUrl).origin;

/** Asks a service beside the accounts. Its refusal does not end the session. */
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
