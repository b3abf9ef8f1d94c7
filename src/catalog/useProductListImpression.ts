/*
 * Groups products into rows of `numColumns` and gives `useListImpressions` the products of each
 * row, so that a row that comes into view records all of them. The list itself gets the rows as
 * its data, and each product keeps its position in the original `data`.
 */
import { useMemo } from 'react';
import { UserStore } from '../stores/UserStore';
import type { useGetProductImpressionDataFormatter_Product$key } from './__generated__/useGetProductImpressionDataFormatter_Product.graphql';
import { useGetProductImpressionDataFormatter } from './useGetProductImpressionDataFormatter';
import { useListImpressions } from './useListImpressions';

type ListedProduct = { _id: string } & useGetProductImpressionDataFormatter_Product$key;

interface Options<Product> {
  data: readonly Product[];
  context: { isFrom: string; isViewable: boolean; isLoggingMetaData: boolean };
  /** Number of products in each row. */
  numColumns?: number;
}

interface ProductRow<Product> {
  firstIndex: number;
  products: readonly Product[];
}

/**
 * Records seen products in `ItemStore`, and returns the list's props. For analytics events, also use
 * `useProductImpression`.
 */
export function useProductListImpression<Product extends ListedProduct>({
  data,
  context: { isFrom, isViewable, isLoggingMetaData },
  numColumns = 1,
}: Options<Product>) {
  // Five products in two columns give three rows with `firstIndex` 0, 2 and 4, the last with one
  // product.
  const rows = useMemo(
    () =>
      Array.from(
        { length: Math.ceil(data.length / numColumns) },
        (_, row): ProductRow<Product> => ({
          firstIndex: row * numColumns,
          products: data.slice(row * numColumns, (row + 1) * numColumns),
        }),
      ),
    [data, numColumns],
  );
  const format = useGetProductImpressionDataFormatter();
  const viewabilityConfigCallbackPairs = useListImpressions<ProductRow<Product>>({
    isFrom,
    isViewable,
    // The index counts products and not rows: the second product of the row with `firstIndex` 2
    // has index 3.
    getProducts: ({ firstIndex, products }) =>
      products.map((product, column) => ({
        itemId: product._id,
        index: firstIndex + column,
        // Called when the product is seen, so the coupons and the login state are those of that
        // moment.
        record: () =>
          format(product, {
            index: firstIndex + column,
            isFrom,
            isLoggingMetaData,
            userCoupons: UserStore.couponsInfo,
            userLoggedIn: !UserStore.userInfo.needsLogin,
          }).impressionItem,
      })),
  });
  // The columns are already inside the rows, so the list has to show one row per line.
  return { data: rows, numColumns: 1, keyExtractor, viewabilityConfigCallbackPairs };
}

/**
 * The row number keeps keys unique if the same products occur twice. Products `a` and `b` in the
 * first row give `0_a_b`.
 */
const keyExtractor = ({ products }: ProductRow<{ _id: string }>, row: number) =>
  `${row}_${products.map(({ _id }) => _id).join('_')}`;
