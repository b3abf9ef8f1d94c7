import { AppConfig, type BaseUrlKey } from '../config/AppConfig';
import { newId } from '../platform/newId';
import { fetchWrapper } from './fetchWrapper';
import { forgetIdempotencyKeys, type IdempotencyKey, sendIdempotent } from './idempotencyKeys';
import { isRecord } from './isRecord';
import type { RequestOptions } from './send';
import { withoutNulls } from './withoutNulls';

/** What a backend answers: an outcome of its own, independent of the HTTP status, beside the payload. */
export interface ServiceResponse<Data = unknown> {
  status: number;
  data?: Data;
  message?: string;
}

type QueryValue = string | number | boolean | null | readonly (string | number)[];

/** The members stand in the address in their order, each encoded; a list is joined by commas. */
type Query = Record<string, QueryValue> | URLSearchParams;

export function withQuery(path: string, query: Query): string {
  const queryString =
    query instanceof URLSearchParams
      ? query.toString()
      : Object.entries(query)
          .map((pair) => pair.map((part) => encodeURIComponent(String(part))).join('='))
          .join('&');
  return queryString ? `${path}?${queryString}` : path;
}

/** Many answers name no status of their own. */
const withStatus = <Body>(body: Body, status: number): Body =>
  isRecord(body) && body.status == null ? { ...body, status } : body;

/** By the members that the backends use. What stands on the way to them writes a page, or names its error in others. */
const isBackendBody = (body: unknown) =>
  isRecord(body) &&
  (typeof body.status === 'number' ||
    typeof body.success === 'boolean' ||
    typeof body.msg === 'string' ||
    isRecord(body.data));

/**
 * The parsed body, or nothing: a caller learns no more of a failure than that. With the HTTP status of a failure, too, the
 * backend says why.
 */
export async function bodyOf<Body>(request: Promise<Response>): Promise<Body | undefined> {
  try {
    const response = await request;
    const body = withoutNulls(await response.json());
    // A record that is gone leaves a hole among the others. Deeper in an answer the places of a list can mean something.
    if (Array.isArray(body?.data)) body.data = body.data.filter((entry: unknown) => entry !== null);
    if (response.ok) return withStatus(body, 200);
    return isBackendBody(body) ? withStatus(body, response.status) : undefined;
  } catch {
    return undefined;
  }
}

/**
 * The same for a request whose answer nobody describes: some handlers write nothing, or a word such as "OK". What stands on
 * the way to them would write a page.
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

/** Stands for the answer of a request that failed, where nothing means something else. */
export const noResponse: ServiceResponse<never> = { status: 0 };

/** Some handlers accept a request without a body only when it calls itself JSON. */
export const jsonHeader = { headers: { 'Content-Type': 'application/json' } };

/**
 * Names a request that changes something: a backend that knows names does it once. Browsers send it again by themselves
 * when a kept connection breaks.
 */
export const idempotencyHeader = (id = newId()) => ({ 'Idempotency-Key': id });

/** The answer must not come from a store on the way. */
export const noCache = { cache: 'no-cache' } as const;

/** The senders of one backend; `options` go with each of its requests. */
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
      // Its header names the boundary between the parts, which only the sender knows.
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
    return Object.assign(request, {
      /** For what must not be done twice, though somebody asks again because no answer came. */
      idempotent: <Data = unknown, Body = ServiceResponse<Data>>(path: string, body?: object) =>
        sendIdempotent(
          (_method: string, _path: string, _body: object | undefined, id: IdempotencyKey) =>
            request<Data, Body>(path, body, id),
          method,
          path,
          body,
        ),
    });
  };

  return {
    /** For the few who look at the response themselves. */
    send,
    get: <Data = unknown, Body = ServiceResponse<Data>>(path: string, query: Query = {}) =>
      bodyOf<Body>(send('GET', withQuery(path, query))),
    post: createSender('POST'),
    /** For what only asks, with more than an address can hold. */
    postQuery: <Data = unknown, Body = ServiceResponse<Data>>(path: string, body: object) =>
      bodyOf<Body>(send('POST', path, body, undefined, true)),
    put: createSender('PUT'),
    patch: createSender('PATCH'),
    remove: createSender('DELETE'),
    /** For requests that may be answered without a word. */
    withOptionalBody: {
      post: createSender('POST', optionalBodyOf),
      put: createSender('PUT', optionalBodyOf),
      patch: createSender('PATCH', optionalBodyOf),
    },
  };
}
