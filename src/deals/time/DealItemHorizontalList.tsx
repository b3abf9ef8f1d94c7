import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { HorizontalItemList } from '../../catalog/legacy/HorizontalItemList';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { DealItemComponent, DealItemSkeleton, useDealCardWidth } from './DealItemComponent';

interface Props
  extends Pick<
      ComponentProps<typeof HorizontalItemList>,
      'ListTitleComponent' | 'flatListRef' | 'isViewable' | 'viewStyle'
    >,
    Omit<ComponentProps<typeof DealItemComponent>, 'item'> {
  /** Without items, the row shows skeletons. */
  items?: readonly LegacyItem[];
}

const noItems: LegacyItem[] = [];

export function DealItemHorizontalList({
  items = noItems,
  enteringComponent,
  remainingTimeDisplayed = true,
  extraDiscountDisplayed = false,
  isFrom,
  dealType = 'timeDeal',
  ...frame
}: Props) {
  const cardWidth = useDealCardWidth();
  return (
    <HorizontalItemList
      {...frame}
      data={items}
      EmptyComponent={DealItemSkeleton}
      height={cardWidth + (remainingTimeDisplayed || extraDiscountDisplayed ? 136 : 112)}
      isFrom={isFrom}
      ListFooterComponent={EndSpacer}
      renderItem={(item) => (
        <DealItemComponent
          dealType={dealType}
          enteringComponent={enteringComponent}
          extraDiscountDisplayed={extraDiscountDisplayed}
          isFrom={isFrom}
          item={item}
          remainingTimeDisplayed={remainingTimeDisplayed}
        />
      )}
    />
  );
}

const EndSpacer = () => <View style={{ width: 12 }} />;
