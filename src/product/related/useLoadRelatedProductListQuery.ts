import { useCallback, useMemo, useRef, useState } from 'react';
import { useQueryLoader } from 'react-relay';
import { withPlaceholders } from '../../catalog/catalogRows';
import { useNormalizeCatalogItemList } from '../../catalog/useNormalizeCatalogItemList';
import type { CatalogLoadState } from '../../ui/lists/usePages';
import type {
  ProductDetailScreenRelatedProductListQueryQuery,
  ProductDetailScreenRelatedProductListQueryQuery$variables,
} from './__generated__/ProductDetailScreenRelatedProductListQueryQuery.graphql';
import {
  PRODUCT_DETAIL_SCREEN_RELATED_PRODUCT_LIST_QUERY,
  type RelatedCard,
  type RelatedProductsHandle,
} from './ProductDetailScreenRelatedProductListQuery';

const placeholders = { first: 10, next: 3 };
const nothing: never[] = [];

/** The related products of a page: what starts their loading, and their rows, which are placeholders until then. */
export function useLoadRelatedProductListQuery({ disable }: { disable: boolean }) {
  const [relatedProductListQueryRef, loadQuery] =
    useQueryLoader<ProductDetailScreenRelatedProductListQueryQuery>(
      PRODUCT_DETAIL_SCREEN_RELATED_PRODUCT_LIST_QUERY,
    );
  const [relatedProductQuery, setRelatedProductEdges] =
    useState<CatalogLoadState<RelatedCard> | null>(null);
  const relatedProductConnectionRef = useRef<RelatedProductsHandle>(null);

  const isStarted = useRef(false);
  const loadInitial = useCallback(
    (variables: ProductDetailScreenRelatedProductListQueryQuery$variables) => {
      if (disable || isStarted.current) return;
      isStarted.current = true;
      loadQuery(variables, { fetchPolicy: 'network-only' });
    },
    [disable, loadQuery],
  );
  const loadMore = useCallback(() => {
    if (!disable) relatedProductConnectionRef.current?.loadNext();
  }, [disable]);

  /** Without an answer the placeholders would stay for good. */
  const giveUp = useCallback(
    () => setRelatedProductEdges({ data: [], hasNext: false, endCursor: null }),
    [],
  );

  const items = useMemo(
    () => (disable ? nothing : withPlaceholders(relatedProductQuery, placeholders)),
    [disable, relatedProductQuery],
  );
  const listData = useNormalizeCatalogItemList<RelatedCard>({ items, numColumns: 2 });
  return {
    loadInitial,
    loadMore,
    giveUp,
    relatedProductQuery,
    relatedProductListQueryRef,
    setRelatedProductEdges,
    relatedProductConnectionRef,
    listData,
  };
}
