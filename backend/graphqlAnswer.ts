import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { buildSchema, graphql } from 'graphql';
import type { Call, Feature } from './Backend';

const schema = buildSchema(readFileSync(join(__dirname, '../schema.graphql'), 'utf8'));

/** Answers one GraphQL request from the root fields of all features. */
export function graphqlAnswer(features: Feature[], call: Call) {
  const node = ({ id }: { id: string }) => {
    const [type, key] = [id.slice(0, id.indexOf('#')), id.slice(id.indexOf('#') + 1)];
    const found = features.find((feature) => feature.nodes?.[type])?.nodes?.[type]?.(key, call);
    return found ? { __typename: type, ...found } : null;
  };
  return graphql({
    schema,
    source: call.body.query,
    variableValues: call.body.variables,
    contextValue: call,
    rootValue: Object.assign(
      { node },
      ...features.map((feature) => ({ ...feature.queries, ...feature.mutations })),
    ),
  });
}
