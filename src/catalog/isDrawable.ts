/** A catalogue list can draw these. A newer backend may send others. */
export const isDrawable = ({ __typename }: { readonly __typename: string }) =>
  __typename === 'ProductCatalogCard' || __typename === 'SkuCatalogCard';
