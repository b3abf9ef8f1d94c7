/*
 * Runs GraphQL requests against the schema file plus one extra type. The text is parsed and
 * validated through a cache that all requests share, and a document with errors is never executed.
 * The resolvers of the features are then merged by type, with the library's default resolver as
 * the fallback. `isMutation` uses the same cache, so calling it before the execution costs no
 * second parse of a valid document.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  buildSchema,
  type DocumentNode,
  defaultFieldResolver,
  defaultTypeResolver,
  execute,
  GraphQLError,
  type GraphQLFieldResolver,
  parse,
  validate,
} from 'graphql';
import type { ApiRequest, Feature } from './Feature';

/** Simulates a newer schema with a type that the app doesn't know. */
const newerTypes = `
  type EventCatalogCard implements CatalogCard & Node {
    id: ID!
    _id: String!
    isAd: Boolean
    ad: CatalogAd
    newRecoMeta: JSON
    product: Product
  }`;

const schema = buildSchema(
  readFileSync(join(__dirname, '../../schema.graphql'), 'utf8') + newerTypes,
);

/**
 * Keyed by the exact text and never emptied. Validation errors are kept too, so a repeated invalid
 * query isn't validated again.
 */
const documentCache = new Map<string, DocumentNode | readonly GraphQLError[]>();

function parseDocument(text: string) {
  const cachedDocument = documentCache.get(text);
  if (cachedDocument) return cachedDocument;
  let document: DocumentNode;
  try {
    document = parse(text);
  } catch (error) {
    // A syntax error is wrapped in an array, so that callers see both kinds of failure in the same
    // form. It isn't cached.
    return [error as GraphQLError];
  }
  const errors = validate(schema, document);
  const result = errors.length ? errors : document;
  documentCache.set(text, result);
  return result;
}

export function isMutation(text: string) {
  // A list of errors has no `definitions`, so invalid text counts as no mutation.
  const document = parseDocument(text);
  return (
    'definitions' in document &&
    document.definitions.some(
      (definition) => 'operation' in definition && definition.operation === 'mutation',
    )
  );
}

type Resolver = (source: unknown, args: unknown, request: ApiRequest) => unknown;

/**
 * Executes a GraphQL request with the resolvers of all features. An object without an `id` gets one from its type and
 * its `_id`, for example "Product#5".
 */
export async function executeGraphql(features: Feature[], request: ApiRequest) {
  const document = parseDocument(String(request.body?.query));
  if (!('kind' in document)) return { errors: document };

  const fields: Record<string, Record<string, Resolver>> = {};
  // Spreading the earlier fields lets several features extend the same type. If two define the
  // same field, the later feature wins.
  for (const feature of features)
    for (const [type, added] of Object.entries(feature.fields ?? {}))
      fields[type] = { ...fields[type], ...(added as Record<string, Resolver>) };

  const fieldResolver: GraphQLFieldResolver<{ id?: string; _id?: string }, ApiRequest> = (
    source,
    args,
    context,
    info,
  ) => {
    const type = info.parentType.name;
    const added = fields[type]?.[info.fieldName];
    // The result is final even if it is `undefined`; the default resolver isn't tried after it.
    if (added) return added(source, args, context);
    if (info.fieldName === 'id' && source.id === undefined) return `${type}#${source._id}`;
    return defaultFieldResolver(source, args, context, info);
  };

  const nodeTypes = new WeakMap<object, string>();
  const node = ({ id }: { id: string }) => {
    // Splits at the first "#": "Product#5" becomes "Product" and "5".
    const [type, key] = [id.slice(0, id.indexOf('#')), id.slice(id.indexOf('#') + 1)];
    const find = features.find((feature) => feature.nodes?.[type])?.nodes?.[type];
    const found = find?.(key, request) as object | undefined;
    // Remembers the type by object identity, because a record without `__typename` doesn't tell
    // which type it has. `typeResolver` looks it up here.
    if (found) nodeTypes.set(found, type);
    return found;
  };

  const result = await execute({
    schema,
    document,
    fieldResolver,
    typeResolver: (value, ...rest) =>
      defaultTypeResolver(value, ...rest) ?? nodeTypes.get(value as object),
    variableValues: request.body.variables,
    contextValue: request,
    rootValue: Object.assign(
      { node },
      ...features.map((feature) => ({ ...feature.queries, ...feature.mutations })),
    ),
  });
  // Logs only what resolvers threw unexpectedly. The client gets all errors in the result anyway.
  for (const { originalError } of result.errors ?? [])
    if (originalError && !(originalError instanceof GraphQLError)) console.error(originalError);
  return result;
}
