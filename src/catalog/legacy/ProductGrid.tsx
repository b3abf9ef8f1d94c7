import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { PagedItemList } from './PagedItemList';
import { ProductGridCard } from './ProductGridCard';

interface Props
  extends Omit<ComponentProps<typeof PagedItemList>, 'mainDataRenderFunction' | 'numColumns'>,
    Pick<ComponentProps<typeof ProductGridCard>, 'type' | 'dealType' | 'pageParams'> {}

/** A two-column list of products from a REST endpoint. */
export const ProductGrid = ({ type, dealType, pageParams, ...listProps }: Props) => (
  <PagedItemList
    emptyText="지금은 준비된 상품이 없어요."
    ListHeaderComponent={<View style={{ height: 16 }} />}
    {...listProps}
    mainDataRenderFunction={(item, isFrom, index) => (
      <ProductGridCard
        dealType={dealType}
        index={index}
        isFrom={isFrom}
        item={item}
        key={item._id}
        pageParams={pageParams}
        type={type}
      />
    )}
    numColumns={2}
  />
);
