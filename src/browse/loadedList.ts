/** What the loaders of product lists report. */
export interface LoadedList<Product> {
  /** All that were loaded so far. */
  data: Product[];
  hasNext: boolean;
  endCursor: string | null;
}

export interface ListConnection<Node> {
  readonly edges?: readonly ({ readonly node?: Node | null } | null | undefined)[] | null;
  readonly pageInfo: { readonly endCursor?: string | null };
}

/** Null without a connection: the list is missing. */
export const loadedList = <Node>(
  connection: ListConnection<Node> | null | undefined,
  hasNext: boolean,
): LoadedList<Node> | null =>
  connection
    ? {
        data: (connection.edges ?? []).flatMap((edge) => edge?.node ?? []),
        hasNext,
        endCursor: connection.pageInfo.endCursor ?? null,
      }
    : null;
