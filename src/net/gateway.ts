import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { type RequestOptions, send, withToken } from './send';

/** The account gateway's host; its path "/account" is only one of the services there. */
export const gatewayOrigin = () => new URL(AppConfig.accountBackendUrl).origin;

/** Asks a service beside the accounts. Its refusal does not end the session. */
export const askGateway = (path: string, options?: RequestOptions) =>
  send(
    gatewayOrigin() + path,
    withToken({
      ...options,
      headers: {
        ...options?.headers,
        'Content-Type': 'application/json',
        'x-app-codepush-version': codePushVersion,
      },
    }),
  );
