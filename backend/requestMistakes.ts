import type { FastifyRequest } from 'fastify';
import type { Database } from './books/createDatabase';
import { findSeller } from './seeds/sellerList';
import type { RequestLogEntry } from './server/RequestLog';

/** Whose id a request names, by how the name ends. */
const owners: [name: RegExp, find: (books: Database, id: string) => unknown][] = [
  [/(item|product)ids?$/i, ({ products }, id) => products.with(id)],
  [/orderids?$/i, ({ orders }, id) => orders.with(id)],
  [/sellerids?$/i, (_books, id) => findSeller(id)],
  [/teamdealids?$/i, ({ teams }, id) => teams.with(id)],
  [/(user|invitor|friend|requeste[er])ids?$/i, ({ accounts }, id) => accounts.with(id)],
];

/**
 * What the sender of a request has mixed up or lost: the id of an order where that of a product belongs, or none at all.
 * Hardly any screen shows that something else was asked for, so tests look here.
 */
export function findWrongIds({ query, body }: FastifyRequest, books: Database): string | undefined {
  const mistakes: string[] = [];
  const look = (name: string, value: unknown) => {
    if (typeof value === 'string') {
      const owner = owners.find(([pattern]) => pattern.test(name));
      if (!owner || owner[1](books, value)) return;
      if (value === 'undefined') mistakes.push(`${name} is missing`);
      if (owners.some(([, find]) => find(books, value)))
        mistakes.push(`${name} is the id of something else`);
    } else if (value && typeof value === 'object') {
      for (const [key, each] of Object.entries(value))
        look(Array.isArray(value) ? name : key, each);
    }
  };
  look('', query);
  look('', body);
  return mistakes.join(', ') || undefined;
}

/** By its HTTP status or that of its body, where 404 only says that there is nothing. */
export function isErrorResponse(httpStatus: number, answer: unknown) {
  const { status, errors } = Object(answer);
  return httpStatus >= 400 || Boolean(errors) || (status >= 400 && status < 500 && status !== 404);
}

/**
 * All that went wrong in this way, for a test that is over. A change that is refused counts as well, unless the test has
 * said that it may be: otherwise a test could pass because nothing was done.
 */
export const listMistakes = (
  requests: Omit<RequestLogEntry, 'query' | 'headers' | 'body' | 'at'>[],
  refusable: readonly string[] = [],
) =>
  requests.flatMap(({ method, base, path, mistake, isRefused, isStaged }) => {
    const isWrong = isRefused && !isStaged && !refusable.includes(path);
    const found = mistake ?? (isWrong && 'was refused');
    return found ? [`${method} /${base}${path}: ${found}`] : [];
  });
