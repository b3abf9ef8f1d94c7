/*
 * Lists brand deals as `BrandDealItemV2` cards, with the pages and list ref supplied by the caller
 * and the tracking labels read from the route. Items without an `itemId` draw nothing.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BrandDealItemV2 } from './BrandDealItemV2';

type Props = Pick<ComponentProps<typeof PagedItemList>, 'pages' | 'flatListRef'>;

export function BrandDealItems(list: Props) {
  // The default for `isFrom` covers only a missing param, while `||` below also replaces an empty
  // `enteringComponent`.
  const { enteringComponent, isFrom = 'BrandDealScreen' } = useRouteParams('BrandDealScreen');
  return (
    <PagedItemList
      {...list}
      contentContainerStyle={styles.list}
      emptyText="오늘은 준비된 상품이 모두 팔렸어요."
      ItemSeparatorComponent={Gap}
      isFrom={isFrom}
      ListHeaderComponent={Gap}
      mainDataRenderFunction={(item, label) =>
        item.itemId ? (
          <BrandDealItemV2
            dealType={item.dealType}
            enteringComponent={enteringComponent || 'BrandDealScreen_brandDeal'}
            isFrom={label}
            item={item}
            key={item._id}
          />
        ) : null
      }
    />
  );
}

/**
 * Serves as header and separator, so the first card has the same space above it as the others.
 */
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ list: { paddingHorizontal: 16 }, gap: { height: 10 } });
