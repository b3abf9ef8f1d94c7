/**
 * The backend may send card types that this version of the app doesn't know. A product that failed to load is `null`.
 */
export const isRenderableCard = ({
  __typename,
  product,
}: {
  readonly __typename: string;
  readonly product?: object | null;
}) => Boolean(product) && (__typename === 'ProductCatalogCard' || __typename === 'SkuCatalogCard');
