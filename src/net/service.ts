/**
 * Sends REST requests. Most endpoints in `endpoints` use this client. Screens and stores call these endpoints through
 * `BackendApis`.
 *
 * ```ts
 * const { get, post } = createServiceClient('backendUrl');
 * get<UserCoupon[]>('/users/coupons', { page }); // resolves to { status, data }, or `undefined` without an answer
 * post('/users/friends', { requesterId }); // sent once
 * post.idempotent('/users/login', { phoneNumber }); // a second call after a lost response has the same idempotency key
 * ```
 */

import { AppConfig, type BaseUrlKey } from '../config/AppConfig';
import { newId } from '../platform/newId';
import { fetchWrapper } from './fetchWrapper';
import { forgetUndoneRequests, type IdempotencyKey, sendIdempotent } from './idempotencyKeys';
import { isRecord } from './isRecord';
import type { RequestOptions } from './send';
import { withoutNulls } from './withoutNulls';

/** The backend may set a `status` that differs from the HTTP status. */
export interface ServiceResponse<Data = unknown> {
  status: number;
  data?: Data;
  message?: string;
}

type QueryValue = string | number | boolean | null | readonly (string | number)[];

/** Values are encoded. Lists are joined by commas. */
type Query = Record<string, QueryValue> | URLSearchParams;

export function createServiceClient(
  base: BaseUrlKey,
  options: RequestOptions = {},
  sessionHeaders = true,
) {
  const send = async (
    method: string,
    path: string,
    body?: object,
    id?: IdempotencyKey,
    isReadOnly = false,
  ): Promise<Response> => {
    const request: RequestOptions = { ...options, method, isReadOnly };
    if (body instanceof FormData) {
      // Sets no Content-Type, because `fetch` adds the right one for a form.
      request.body = body;
    } else if (body) {
      request.headers = { ...options.headers, ...jsonHeader.headers };
      request.body = JSON.stringify(body);
    }
    if (method !== 'GET') {
      forgetUndoneRequests(`${method} ${path.split('?')[0]}`, id?.value);
      request.headers = { ...request.headers, ...idempotencyHeader(id?.value) };
    }
    return fetchWrapper(AppConfig[base] + path, request, sessionHeaders);
  };

  const createSender = (method: string, readBody = bodyOf) => {
    const request = <Data = unknown, Body = ServiceResponse<Data>>(
      path: string,
      body?: object,
      id?: IdempotencyKey,
    ) => readBody<Body>(send(method, path, body, id));
    /** For requests that must not run twice. A retry by the user has the same idempotency key. */
    const idempotent = <Data = unknown, Body = ServiceResponse<Data>>(
      path: string,
      body?: object,
    ) => {
      const sendWithKey = (_request: object, id: IdempotencyKey) =>
        request<Data, Body>(path, body, id);
      return sendIdempotent(sendWithKey, { method, path, body });
    };
    return Object.assign(request, { idempotent });
  };

  return {
    send,
    get: <Data = unknown, Body = ServiceResponse<Data>>(path: string, query: Query = {}) =>
      bodyOf<Body>(send('GET', withQuery(path, query))),
    post: createSender('POST'),
    /** For POST requests that only read data. If the connection breaks, the request is sent again. */
    postQuery: <Data = unknown, Body = ServiceResponse<Data>>(path: string, body: object) =>
      bodyOf<Body>(send('POST', path, body, undefined, true)),
    put: createSender('PUT'),
    patch: createSender('PATCH'),
    remove: createSender('DELETE'),
    /** Variants of `post`, `put` and `patch` for endpoints that may return an empty or plain-text response. */
    withOptionalBody: {
      post: createSender('POST', optionalBodyOf),
      put: createSender('PUT', optionalBodyOf),
      patch: createSender('PATCH', optionalBodyOf),
    },
  };
}

export function withQuery(path: string, query: Query): string {
  const queryString =
    query instanceof URLSearchParams
      ? query.toString()
      : Object.entries(query)
          .map((pair) => pair.map((part) => encodeURIComponent(String(part))).join('='))
          .join('&');
  return queryString ? `${path}?${queryString}` : path;
}

/** Some endpoints require this header even for requests without a body. */
export const jsonHeader = { headers: { 'Content-Type': 'application/json' } };

/** The backend needs this header to recognize a repeated request. */
export const idempotencyHeader = (id = newId()) => ({ 'Idempotency-Key': id });

/** Prevents outdated responses from an HTTP cache. */
export const noCache = { cache: 'no-cache' } as const;

/**
 * Returns the parsed body, even after an HTTP error, because the body contains the reason. Returns `undefined` if the
 * backend has sent no JSON.
 */
export async function bodyOf<Body>(request: Promise<Response>): Promise<Body | undefined> {
  try {
    const response = await request;
    const body = withoutNulls(await response.json());
    // Removes the `null` entries of deleted records. Nested lists stay as they are, because positions can matter there.
    if (Array.isArray(body?.data)) body.data = body.data.filter((entry: unknown) => entry !== null);
    if (response.ok) return withStatus(body, 200);
    return isBackendBody(body) ? withStatus(body, response.status) : undefined;
  } catch {
    return undefined;
  }
}

/** Adds the `status` to a body that has none. */
const withStatus = <Body>(body: Body, status: number): Body =>
  isRecord(body) && body.status == null ? { ...body, status } : body;

/** Whether the body is from the backend. An error of a proxy has none of these fields. */
const isBackendBody = (body: unknown) =>
  isRecord(body) &&
  (typeof body.status === 'number' ||
    typeof body.success === 'boolean' ||
    typeof body.msg === 'string' ||
    isRecord(body.data));

/**
 * Like `bodyOf`, but also accepts an empty response or plain text such as "OK". HTML comes from a proxy and counts as a
 * failure.
 */
export async function optionalBodyOf<Body = ServiceResponse>(
  request: Promise<Response>,
): Promise<Body | undefined> {
  const response = await request.catch(() => undefined);
  const isPlainText = response?.ok && !/^\s*[<{]/.test(await response.clone().text());
  return isPlainText ? ({ status: 200 } as Body) : bodyOf<Body>(request);
}

export async function dataOf<Data>(
  request: Promise<ServiceResponse<Data> | undefined>,
): Promise<Data | undefined> {
  return (await request)?.data;
}

export async function orElse<Body, Fallback>(
  body: Promise<Body | undefined>,
  fallback: Fallback,
): Promise<Body | Fallback> {
  return (await body) ?? fallback;
}

/** Stands for a missing response, so that callers can always read a `status`. */
export const noResponse: ServiceResponse<never> = { status: 0 };
