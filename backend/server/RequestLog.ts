import type { FastifyRequest } from 'fastify';
import { matchesPath } from './responseRules';

export interface RequestLogEntry {
  method: string;
  base: string;
  path: string;
  query: unknown;
  headers: unknown;
  body: unknown;
  status?: number;
  /** Whether a rule holds the request, or has held it. */
  isHeld?: boolean;
  /** Whether the backend rejected a request that should change something. */
  isRefused?: boolean;
  /** Whether the response comes from a rule. */
  isStaged?: boolean;
  /** What is wrong with the request, such as an unknown path. A mistake makes the test fail. */
  mistake?: string;
  at: string;
}

/** The account gateway serves these paths at its origin, not below "/account". */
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

/** Card data that the log replaces by "…". */
const secrets = ['cardNumber', 'cardPassword', 'idNumber'];

/** Copies the body, because handlers may change it. Only the beginning of a long body is kept. */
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
