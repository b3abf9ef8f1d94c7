/**
 * Returns whether a catalog list can render the card. The backend may send card types that this version of the app
 * doesn't know. If a product fails to load, the backend sends `null`.
 */
export const isRenderableCard = ({
  __typename,
  product,
}: {
  readonly __typename: string;
  readonly product?: object | null;
}) => Boolean(product) && (__typename === 'ProductCatalogCard' || __typename === 'SkuCatalogCard');
