/**
 * Sends REST requests to one of Vesma's services. The endpoints in `endpoints` use this client. Screens and stores call
 * these endpoints through `BackendApis`.
 *
 * ```ts
 * const { get, post } = createServiceClient('backendUrl');
 * get<UserCoupon[]>('/users/coupons', { page }); // resolves to { status, data }, or to `undefined` after a failure
 * post('/users/friends', { requesterId }); // sent once
 * post.idempotent('/users/login', { phoneNumber }); // a second call after a lost response has the same idempotency key
 * ```
 */

import { AppConfig, type BaseUrlKey } from '../config/AppConfig';
import { newId } from '../platform/newId';
import { fetchWrapper } from './fetchWrapper';
import { forgetIdempotencyKeys, type IdempotencyKey, sendIdempotent } from './idempotencyKeys';
import { isRecord } from './isRecord';
import type { RequestOptions } from './send';
import { withoutNulls } from './withoutNulls';

/** The body of a response. The backend may set a `status` that differs from the HTTP status. */
export interface ServiceResponse<Data = unknown> {
  status: number;
  data?: Data;
  message?: string;
}

type QueryValue = string | number | boolean | null | readonly (string | number)[];

/** Values are encoded. Lists are joined by commas. */
type Query = Record<string, QueryValue> | URLSearchParams;

/** `options` apply to each request of the client. */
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
      // `fetch` sets the Content-Type of a form, because it has to contain the form's boundary.
      request.body = body;
    } else if (body) {
      request.headers = { ...options.headers, ...jsonHeader.headers };
      request.body = JSON.stringify(body);
    }
    if (method === 'DELETE') forgetIdempotencyKeys(id?.value);
    if (method !== 'GET') request.headers = { ...request.headers, ...idempotencyHeader(id?.value) };
    return fetchWrapper(AppConfig[base] + path, request, sessionHeaders);
  };

  const createSender = (method: string, readBody = bodyOf) => {
    const request = <Data = unknown, Body = ServiceResponse<Data>>(
      path: string,
      body?: object,
      id?: IdempotencyKey,
    ) => readBody<Body>(send(method, path, body, id));
    /** For requests that must not run twice, though the user may repeat them after a lost response. */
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
    /** For callers that need the `Response` itself. */
    send,
    get: <Data = unknown, Body = ServiceResponse<Data>>(path: string, query: Query = {}) =>
      bodyOf<Body>(send('GET', withQuery(path, query))),
    post: createSender('POST'),
    /** For requests that change nothing, but whose parameters are too long for a URL. */
    postQuery: <Data = unknown, Body = ServiceResponse<Data>>(path: string, body: object) =>
      bodyOf<Body>(send('POST', path, body, undefined, true)),
    put: createSender('PUT'),
    patch: createSender('PATCH'),
    remove: createSender('DELETE'),
    /** For requests whose response may have no JSON body. */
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

/** Some endpoints accept a request without a body only with this header. */
export const jsonHeader = { headers: { 'Content-Type': 'application/json' } };

/**
 * Every request that changes data has a key. Browsers repeat a request automatically when a kept-alive connection
 * breaks.
 */
export const idempotencyHeader = (id = newId()) => ({ 'Idempotency-Key': id });

/** For responses that must be up to date: an HTTP cache has to ask the backend first. */
export const noCache = { cache: 'no-cache' } as const;

/**
 * Returns the parsed body, or `undefined` after a failure. An error status with a body from the backend doesn't count
 * as a failure, because the body gives the reason.
 */
export async function bodyOf<Body>(request: Promise<Response>): Promise<Body | undefined> {
  try {
    const response = await request;
    const body = withoutNulls(await response.json());
    // Removes `null` entries from the list, because deleted records leave them. Nested lists keep their `null` entries,
    // because there the position can matter.
    if (Array.isArray(body?.data)) body.data = body.data.filter((entry: unknown) => entry !== null);
    if (response.ok) return withStatus(body, 200);
    return isBackendBody(body) ? withStatus(body, response.status) : undefined;
  } catch {
    return undefined;
  }
}

/** Adds a `status`, because many responses have none in their body. */
const withStatus = <Body>(body: Body, status: number): Body =>
  isRecord(body) && body.status == null ? { ...body, status } : body;

/** Returns whether the body is from the backend. Errors of a proxy or gateway have other fields. */
const isBackendBody = (body: unknown) =>
  isRecord(body) &&
  (typeof body.status === 'number' ||
    typeof body.success === 'boolean' ||
    typeof body.msg === 'string' ||
    isRecord(body.data));

/**
 * Like `bodyOf`, but an empty response or plain text such as "OK" also counts as a success. HTML doesn't, because it
 * comes from a proxy.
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

/** Stands for a missing response where `undefined` has another meaning. */
export const noResponse: ServiceResponse<never> = { status: 0 };
