import type { User } from './User';

/** What a handler learns of a request. The user comes from the session token and from nowhere else. */
export interface ApiRequest {
  params: Record<string, string>;
  query: Record<string, string>;
  // biome-ignore lint/suspicious/noExplicitAny: a body is whatever the application sent
  body: any;
  headers: Record<string, string | undefined>;
  user: User | undefined;
  /** Where the caller reached this backend, such as "http://localhost:8080": the host of every address given out. */
  origin: string;
  /** Where the application stands. Pages also come from the port beside it. */
  appOrigin: string;
}

/** An answer that is no JSON: a picture, a page. */
export class RawResponse {
  constructor(
    readonly type: string,
    readonly body: string | Buffer,
    readonly headers: Record<string, string> = {},
  ) {}
}

/** Answered as JSON with HTTP 200, nothing with 204; a thrown `HttpError` chooses another status. */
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

/** A list that the caller has to send; anything else in its place is the caller's mistake. Its gaps are left out. */
export function requireArray<Item>(data: Item[] | undefined): Item[] {
  if (!Array.isArray(data)) throw new HttpError(400);
  return data.filter((item) => item !== null);
}

/** The same for a number, which a query holds as text. */
export function requireNumber(data: unknown) {
  const number = Number(data);
  if (!Number.isFinite(number)) throw new HttpError(400);
  return number;
}

type Primitive = string | number | boolean;

/** Of a record that the caller has sent, what may be kept: these fields, if they hold something plain, and no other. */
export function pickFields<Name extends string>(data: unknown, names: readonly Name[]) {
  const allowedFields = Object.entries(Object(data)).filter(
    ([name, value]) =>
      names.includes(name as Name) && ['string', 'number', 'boolean'].includes(typeof value),
  );
  return Object.fromEntries(allowedFields) as Partial<Record<Name, Primitive>>;
}

/** The same of texts alone, all of which have to be there. */
export function requireStrings<Name extends string>(data: unknown, names: readonly Name[]) {
  const fields = pickFields(data, names);
  if (names.some((name) => typeof fields[name] !== 'string')) throw new HttpError(400);
  return fields as Record<Name, string>;
}

/** For what only a user may ask, guest or member. */
export function requireUser({ user }: ApiRequest) {
  if (!user) throw new HttpError(401);
  return user;
}

type Resolver = (args: never, request: ApiRequest) => unknown;
type FieldResolver = (source: never, args: never, request: ApiRequest) => unknown;

/** One feature of the local backend: what it answers, and what a test or a person can make happen. */
export interface Feature {
  /** Keys are a method and a path with the prefix of its base, such as "GET /backend/users/coupons". */
  rest?: Record<string, Handler>;
  /** Root fields of the GraphQL schema. Fields of the objects they give may be functions of (args, call). */
  queries?: Record<string, Resolver>;
  mutations?: Record<string, Resolver>;
  /** By type and field name: what the GraphQL objects of a type get from this feature. The object comes first. */
  fields?: Record<string, Record<string, FieldResolver>>;
  /** By type name: finds the object whose `id` is that name, "#" and the given key. */
  nodes?: Record<string, (key: string, request: ApiRequest) => unknown>;
  /** `POST /__local/act {do: NAME, ...}` */
  simulations?: Record<string, (body: never) => unknown>;
}
