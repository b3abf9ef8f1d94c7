/** What a catalog list can draw. A newer backend may send other cards, and one whose product could not be read is empty. */
export const isRenderableCard = ({
  __typename,
  product,
}: {
  readonly __typename: string;
  readonly product?: object | null;
}) => Boolean(product) && (__typename === 'ProductCatalogCard' || __typename === 'SkuCatalogCard');
