import type { FastifyRequest } from 'fastify';
import type { Database } from './database/createDatabase';
import { findSeller } from './seeds/sellerList';
import type { RequestLogEntry } from './server/RequestLog';

const idFinders: [name: RegExp, find: (database: Database, id: string) => unknown][] = [
  [/(item|product)ids?$/i, ({ products }, id) => products.findById(id)],
  [/orderids?$/i, ({ orders }, id) => orders.findById(id)],
  [/sellerids?$/i, (_database, id) => findSeller(id)],
  [/teamdealids?$/i, ({ teams }, id) => teams.findById(id)],
  [/(user|invitor|friend|requeste[er])ids?$/i, ({ accounts }, id) => accounts.findById(id)],
];

/**
 * Describes ids in a request that are "undefined" or have the wrong type. For example, `itemId` may contain the id of
 * an order.
 */
export function describeWrongIds(
  { query, body }: FastifyRequest,
  database: Database,
): string | undefined {
  const mistakes: string[] = [];
  const checkValue = (name: string, value: unknown) => {
    if (typeof value === 'string') {
      const finder = idFinders.find(([pattern]) => pattern.test(name));
      if (!finder || finder[1](database, value)) return;
      if (value === 'undefined') mistakes.push(`${name} is missing`);
      if (idFinders.some(([, find]) => find(database, value)))
        mistakes.push(`${name} is the id of something else`);
    } else if (value && typeof value === 'object') {
      for (const [key, each] of Object.entries(value))
        checkValue(Array.isArray(value) ? name : key, each);
    }
  };
  checkValue('', query);
  checkValue('', body);
  return mistakes.join(', ') || undefined;
}

/** Returns whether a response reports an error. Status 404 in the body means an empty result, not an error. */
export function isErrorResponse(httpStatus: number, payload: unknown) {
  const { status, errors } = Object(payload);
  return httpStatus >= 400 || Boolean(errors) || (status >= 400 && status < 500 && status !== 404);
}

/** Describes faulty requests and requests that the backend rejected unexpectedly. */
export const listMistakes = (
  requests: Omit<RequestLogEntry, 'query' | 'headers' | 'body' | 'at'>[],
  allowedErrorPaths: readonly string[] = [],
) =>
  requests.flatMap(({ method, base, path, mistake, isRefused, isStaged }) => {
    const isUnexpectedError = isRefused && !isStaged && !allowedErrorPaths.includes(path);
    const description = mistake ?? (isUnexpectedError && 'was refused');
    return description ? [`${method} /${base}${path}: ${description}`] : [];
  });
