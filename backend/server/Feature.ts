import type { User } from './User';

export interface ApiRequest {
  params: Record<string, string>;
  query: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: clients can send anything
  body: any;
  headers: Record<string, string | undefined>;
  user: User | undefined;
  /** The backend's origin as the client sees it. */
  origin: string;
  /**
   * The app's origin. Differs from `origin` if the request arrives on the backend's second port, which serves
   * third-party pages.
   */
  appOrigin: string;
}

/** A response that isn't JSON. */
export class RawResponse {
  constructor(
    readonly type: string,
    readonly body: string | Buffer,
    readonly headers: Record<string, string> = {},
  ) {}
}

/**
 * Returns an object for a JSON response, a `RawResponse` for other types, or `undefined` for HTTP 204. Throws an
 * `HttpError` for other statuses.
 */
export interface Handler {
  (request: ApiRequest): unknown;
  changesState?: true;
}

/** Marks the handler of a GET request that changes something, so that it never runs on a lagging replica. */
export const changingGet = (handler: Handler): Handler =>
  Object.assign(handler, { changesState: true as const });

export class HttpError extends Error {
  constructor(
    readonly httpStatus: number,
    readonly body: unknown = { status: httpStatus },
  ) {
    super(`refused with HTTP ${httpStatus}`);
  }
}

/** Rejects the request unless `data` is a list. Drops `null` items. */
export function requireArray<Item>(data: Item[] | undefined): Item[] {
  if (!Array.isArray(data)) throw new HttpError(400);
  return data.filter((item) => item !== null);
}

export function requireNumber(data: unknown) {
  const number = Number(data);
  if (!Number.isFinite(number)) throw new HttpError(400);
  return number;
}

type Primitive = string | number | boolean;

/** Picks only strings, numbers and booleans. */
export function pickFields<Name extends string>(data: unknown, names: readonly Name[]) {
  const allowedFields = Object.entries(Object(data)).filter(
    ([name, value]) =>
      names.includes(name as Name) && ['string', 'number', 'boolean'].includes(typeof value),
  );
  return Object.fromEntries(allowedFields) as Partial<Record<Name, Primitive>>;
}

export function requireStrings<Name extends string>(data: unknown, names: readonly Name[]) {
  const fields = pickFields(data, names);
  if (names.some((name) => typeof fields[name] !== 'string')) throw new HttpError(400);
  return fields as Record<Name, string>;
}

/** Returns the user, who may be a guest. */
export function requireUser({ user }: ApiRequest) {
  if (!user) throw new HttpError(401);
  return user;
}

type Resolver = (args: never, request: ApiRequest) => unknown;
type FieldResolver = (source: never, args: never, request: ApiRequest) => unknown;

export interface Feature {
  /** Keys are a method and a path, such as "GET /backend/users/coupons". */
  rest?: Record<string, Handler>;
  /** Resolvers for the root fields of the GraphQL schema. */
  queries?: Record<string, Resolver>;
  mutations?: Record<string, Resolver>;
  /** Resolvers of single fields, by type and field name. The first argument is the object that has the field. */
  fields?: Record<string, Record<string, FieldResolver>>;
  /** For each type, a function that finds an object. `key` is the part of the object's `id` after the "#". */
  nodes?: Record<string, (key: string, request: ApiRequest) => unknown>;
  /** Handlers of `POST /__local/act`. The key is the value of `do` in the request's body. */
  simulations?: Record<string, (body: never) => unknown>;
}
