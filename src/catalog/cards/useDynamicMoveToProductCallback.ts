/*
 * Provides one function that opens whichever product it is given, so a list needs no hook per
 * item. Each call reads the product's fragment, checks the age limit and then hands the product
 * over to `openLegacyItem`.
 */
import { useCallback } from 'react';
import { graphql, readInlineData } from 'react-relay';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { checkNavigateInappropriate } from '../checkNavigateInappropriate';
import { openLegacyItem } from '../legacy/openLegacyItem';
import type { useDynamicMoveToProductCallback_Product$key } from './__generated__/useDynamicMoveToProductCallback_Product.graphql';

/** Opens any product of a list, after checking the age limit. For a single product, use `useMoveToProductCallback`. */
export function useDynamicMoveToProductCallback() {
  const navigation = useAppNavigation();
  return useCallback(
    (
      productRef: useDynamicMoveToProductCallback_Product$key,
      params: ProductDetailScreenParams,
    ) => {
      const { _id, ageLimited, deal } = readInlineData(
        graphql`
          fragment useDynamicMoveToProductCallback_Product on Product @inline {
            _id
            ageLimited
            deal {
              type
            }
          }
        `,
        productRef,
      );
      if (!checkNavigateInappropriate(navigation, { isAgeLimited: ageLimited })) return false;
      // `params` comes last, so an `itemId` or `type` in it replaces the product's own.
      openLegacyItem(navigation, { itemId: _id, type: deal?.type, ...params });
    },
    [navigation],
  );
}
