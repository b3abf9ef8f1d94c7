import type { ListRenderItemInfo } from '@shopify/flash-list';
import { Fragment, type ReactNode } from 'react';
import { View } from 'react-native';
import { ProductSkeleton } from './cards/ProductSkeleton';
import {
  isSkeletonItem,
  isVerticalListItemData,
  type ListRow,
  type RowRenderInfo,
  type SectionRow,
  type VerticalListItemData,
} from './catalogRows';
import { VerticalListRenderItem } from './VerticalListRenderItem';

interface Props<Card> extends ListRenderItemInfo<ListRow<Card>> {
  /** The list recycles views, so the card must not keep state of the previous product. */
  renderCard: (cell: VerticalListItemData<Card>, column: number) => ReactNode;
  placeholder?: ReactNode;
}

const numColumns = 2;

/** A row of a product list: a section of the screen, or two cards side by side. */
export function CatalogListRow<Card>({
  item: row,
  renderCard,
  placeholder = <ProductSkeleton />,
  ...renderInfo
}: Props<Card>) {
  if (row.type === 'SECTION')
    return <Section key={row.key} renderInfo={renderInfo} render={row.render} />;
  return (
    <VerticalListRenderItem gapX={10} numColumns={numColumns} paddingHorizontal={16}>
      {row.items.map((cell, column) => {
        if (isVerticalListItemData(cell)) {
          return <Fragment key={column}>{renderCard(cell, column)}</Fragment>;
        }
        if (isSkeletonItem(cell)) return <Fragment key={cell.index}>{placeholder}</Fragment>;
        return <View key={`${cell.cardType}_${cell.index}`}>{cell.meta?.render(renderInfo)}</View>;
      })}
    </VerticalListRenderItem>
  );
}

/** A component, so that `render` can use hooks. */
const Section = ({
  render,
  renderInfo,
}: {
  render: SectionRow['render'];
  renderInfo: RowRenderInfo;
}) => render(renderInfo);
