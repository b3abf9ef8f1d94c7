/**
 * Picks a handler by an object's `__typename` and returns its result. `match` does so at once,
 * while `matchLazy` takes the handlers first and returns a function for later items.
 */
interface Typed {
  readonly __typename: string;
}

/** One handler per GraphQL type name, and "_" for all other types. */
export type Handlers<Item extends Typed, Result> = {
  [Name in Item['__typename']]?: (item: Extract<Item, { readonly __typename: Name }>) => Result;
} & { _?: (item: Item) => Result };

export function match<Item extends Typed, Result>(
  item: Item,
  handlers: Handlers<Item, Result>,
): Result {
  const exactHandler = handlers[item.__typename as Item['__typename']];
  // An exact handler wins over "_", even if both exist.
  const handler = (exactHandler ?? handlers._) as ((item: Item) => Result) | undefined;
  if (!handler) throw new Error(`No handler for the type ${item.__typename}.`);
  return handler(item);
}

export const matchLazy =
  <Item extends Typed, Result>(handlers: Handlers<Item, Result>) =>
  (item: Item): Result =>
    match(item, handlers);
