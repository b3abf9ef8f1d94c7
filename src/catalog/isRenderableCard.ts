/** Returns `false` for card types that this version of the app doesn't know, and for products that failed to load. */
export const isRenderableCard = ({
  __typename,
  product,
}: {
  readonly __typename: string;
  readonly product?: object | null;
}) => Boolean(product) && (__typename === 'ProductCatalogCard' || __typename === 'SkuCatalogCard');
