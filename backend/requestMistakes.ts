import type { FastifyRequest } from 'fastify';
import type { Database } from './database/createDatabase';
import { findSeller } from './seeds/sellerList';
import type { RequestLogEntry } from './server/RequestLog';

/** Whose id a request names, by how the name ends. */
const idFinders: [name: RegExp, find: (database: Database, id: string) => unknown][] = [
  [/(item|product)ids?$/i, ({ products }, id) => products.findById(id)],
  [/orderids?$/i, ({ orders }, id) => orders.findById(id)],
  [/sellerids?$/i, (_database, id) => findSeller(id)],
  [/teamdealids?$/i, ({ teams }, id) => teams.findById(id)],
  [/(user|invitor|friend|requeste[er])ids?$/i, ({ accounts }, id) => accounts.findById(id)],
];

/**
 * What the sender of a request has mixed up or lost: the id of an order where that of a product belongs, or none at all.
 * Hardly any screen shows that something else was asked for, so tests look here.
 */
export function findWrongIds(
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

/** By its HTTP status or that of its body, where 404 only says that there is nothing. */
export function isErrorResponse(httpStatus: number, payload: unknown) {
  const { status, errors } = Object(payload);
  return httpStatus >= 400 || Boolean(errors) || (status >= 400 && status < 500 && status !== 404);
}

/**
 * All that went wrong in this way, for a test that is over. A change that is refused counts as well, unless the test has
 * said that it may be: otherwise a test could pass because nothing was done.
 */
export const listMistakes = (
  requests: Omit<RequestLogEntry, 'query' | 'headers' | 'body' | 'at'>[],
  allowedErrorPaths: readonly string[] = [],
) =>
  requests.flatMap(({ method, base, path, mistake, isRefused, isStaged }) => {
    const isUnexpectedError = isRefused && !isStaged && !allowedErrorPaths.includes(path);
    const description = mistake ?? (isUnexpectedError && 'was refused');
    return description ? [`${method} /${base}${path}: ${description}`] : [];
  });
