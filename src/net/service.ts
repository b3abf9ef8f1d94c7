import { AppConfig, type BaseAddress } from '../config/AppConfig';
import { fetchWrapper } from './fetchWrapper';

/** What a backend answers: an outcome of its own, independent of the HTTP status, beside the payload. */
export interface Answer<Data = unknown> {
  status: number;
  data?: Data;
  message?: string;
}

type QueryValue = string | number | boolean | null | readonly (string | number)[];

/** The members stand in the address in their order, each encoded. */
type Query = Record<string, QueryValue> | URLSearchParams;

export function withQuery(path: string, query: Query) {
  const text =
    query instanceof URLSearchParams
      ? query.toString()
      : Object.entries(query)
          .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
          .join('&');
  return text ? `${path}?${text}` : path;
}

/** The parsed body, or nothing: a caller learns no more of a failure than that. */
export async function bodyOf<Body>(response: Promise<Response>): Promise<Body | undefined> {
  try {
    return await (await response).json();
  } catch {
    return undefined;
  }
}

export async function dataOf<Data>(
  answer: Promise<Answer<Data> | undefined>,
): Promise<Data | undefined> {
  return (await answer)?.data;
}

/** Some handlers accept a request without a body only when it calls itself JSON. */
export const jsonHeader = { headers: { 'Content-Type': 'application/json' } };

/** The answer must not come from the phone's own store. */
export const fresh = { cache: 'no-cache' } as const;

/** The senders of one backend; `options` go with each of its requests. */
export function service(base: BaseAddress, options: RequestInit = {}, sessionHeaders = true) {
  const send = async (method: string, path: string, body?: object) => {
    const headers = { ...options.headers, ...(body && jsonHeader.headers) };
    const text = body && JSON.stringify(body);
    const request = { ...options, method, headers, body: text };
    return fetchWrapper(AppConfig[base] + path, request, sessionHeaders);
  };
  const sender =
    (method: string) =>
    <Data = unknown, More = unknown>(path: string, body?: object) =>
      bodyOf<Answer<Data> & More>(send(method, path, body));
  const read = sender('GET');

  return {
    /** For the few who look at the response themselves. */
    send,
    get: <Data = unknown, More = unknown>(path: string, query: Query = {}) =>
      read<Data, More>(withQuery(path, query)),
    post: sender('POST'),
    put: sender('PUT'),
    patch: sender('PATCH'),
    remove: sender('DELETE'),
  };
}
