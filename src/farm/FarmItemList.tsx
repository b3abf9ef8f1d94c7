import type { ComponentProps } from 'react';
import { PagedItemList } from '../catalog/legacy/PagedItemList';
import { ProductGridCard } from '../catalog/legacy/ProductGridCard';
import { EmptyItemComponent } from '../ui/EmptyItemComponent';

interface Props
  extends Omit<
      ComponentProps<typeof PagedItemList>,
      'EmptyComponent' | 'mainDataRenderFunction' | 'numColumns'
    >,
    Pick<ComponentProps<typeof ProductGridCard>, 'type' | 'dealType' | 'pageParams'> {}

/** The products of a farm's shop in two columns. */
export const FarmItemList = ({ type, dealType, pageParams, ...list }: Props) => (
  <PagedItemList
    emptyText="지금은 준비된 상품이 없어요."
    {...list}
    EmptyComponent={(index) => <EmptyItemComponent index={index} key={index} />}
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
