/**
 * Returns whether a catalog list can render the card. A newer backend may send unknown types, and a product that it
 * failed to load is `null`.
 */
export const isRenderableCard = ({
  __typename,
  product,
}: {
  readonly __typename: string;
  readonly product?: object | null;
}) => Boolean(product) && (__typename === 'ProductCatalogCard' || __typename === 'SkuCatalogCard');
