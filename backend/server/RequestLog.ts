import type { FastifyRequest } from 'fastify';
import { matchesPath } from './responseRules';

export interface RequestLogEntry {
  method: string;
  base: string;
  path: string;
  query: unknown;
  headers: FastifyRequest['headers'];
  body: unknown;
  status?: number;
  /** Whether a `ResponseRule` with `hold` has stopped the request. */
  isHeld?: boolean;
  /** Whether a request with an idempotency key got an error response. */
  isRefused?: boolean;
  /** Whether a `ResponseRule` replaced the response. */
  isStaged?: boolean;
  /** Why the request is invalid. If this is set, the test fails. */
  mistake?: string;
  at: string;
}

/** Paths that begin with one of these names belong to the API gateway. */
const gatewayPaths = ['bff', 'tab', 'varilo'];

/** Splits "/backend/users/me?all=1" into its base "backend" and the path "/users/me". */
export function splitUrl(url: string) {
  const path = url.replace(/[?#].*$/s, '');
  const base = path.split('/')[1] ?? '';
  return gatewayPaths.includes(base)
    ? { base: 'gateway', path }
    : { base, path: path.slice(base.length + 1) || '/' };
}

const maxEntries = 1000;
const maxBodyLength = 50_000;

/** Card data that must not be logged. */
const secrets = ['cardNumber', 'cardPassword', 'idNumber'];

/** Copies the body, because handlers may change it. */
function copyBody(body: unknown) {
  const text = JSON.stringify(body, (key, value) => {
    if (secrets.includes(key)) return '…';
    return value instanceof File ? `${value.name}, ${value.size} bytes` : value;
  });
  if (text === undefined) return undefined;
  return text.length > maxBodyLength ? `${text.slice(0, 1000)}…` : JSON.parse(text);
}

/** The latest requests, oldest first. */
export class RequestLog {
  private entries: RequestLogEntry[] = [];
  private readonly byRequest = new WeakMap<FastifyRequest, RequestLogEntry>();

  findByPath = (path?: string) =>
    path ? this.entries.filter((entry) => matchesPath(path, entry.path)) : this.entries;

  /** Whether an earlier request had the same path and the same idempotency key. */
  isRetry({ url, headers }: FastifyRequest) {
    const { path } = splitUrl(url);
    const key = headers['idempotency-key'];
    const hasSameKey = (entry: RequestLogEntry) => entry.headers['idempotency-key'] === key;
    return this.findByPath(path).filter(hasSameKey).length > 1;
  }

  add(request: FastifyRequest, at: Date) {
    const { method, url, query, headers, body } = request;
    const entry: RequestLogEntry = {
      method,
      ...splitUrl(url),
      query,
      headers,
      body: copyBody(body),
      at: at.toISOString(),
    };
    this.byRequest.set(request, entry);
    this.entries.push(entry);
    if (this.entries.length > maxEntries) this.entries.shift();
  }

  update(
    request: FastifyRequest,
    changes: Pick<RequestLogEntry, 'status' | 'isHeld' | 'isRefused' | 'isStaged' | 'mistake'>,
  ) {
    Object.assign(this.byRequest.get(request) ?? {}, changes);
  }

  clear() {
    this.entries = [];
  }
}
