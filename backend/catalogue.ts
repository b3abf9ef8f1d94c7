import type { Clock, Feature } from './Backend';

export function catalogue(_clock: Clock): Feature {
  const titles = ['아삭한 꿀사과 3kg', '국산 햇반 24개입', '여름 냉감 이불 세트'];
  return {
    queries: {
      legacyCatalog: ({ c1, c2, queryKey }: { c1: number; c2: number; queryKey: string }) => ({
        id: `Catalog#${c1}:${c2}:${queryKey}`,
        _id: `${c1}:${c2}:${queryKey}`,
        cards: {
          edges: titles.map((title, index) => ({
            cursor: String(index),
            node: {
              __typename: 'ProductCatalogCard',
              id: `ProductCatalogCard#${index}`,
              _id: String(index),
              product: { id: `Product#${index}`, _id: String(index), title, mainImageUris: [] },
            },
          })),
          pageInfo: { hasNextPage: false },
        },
      }),
    },
  };
}
