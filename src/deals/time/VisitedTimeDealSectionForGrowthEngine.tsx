/*
 * Shows viewed products with an hourly deal in a horizontal list, from the older item API instead
 * of Relay. They are loaded once on mount, and nothing is drawn until there is at least one.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { BackendApis } from '../../net/BackendApis';
import { onlyRecords } from '../../net/onlyRecords';
import type { LegacyItem } from '../../net/records/LegacyItem';
import { Heading } from '../../ui/text/Heading';
import { DealItemHorizontalList } from './DealItemHorizontalList';

interface Props {
  enteringComponent: string;
  isViewable: boolean;
}

/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export function VisitedTimeDealSectionForGrowthEngine({ enteringComponent, isViewable }: Props) {
  const [visitedTimeDealItems, setVisitedTimeDealItems] = useState<readonly LegacyItem[]>([]);
  useEffect(() => {
    // Other statuses leave the list empty, so the section stays hidden without a message.
    BackendApis.getVisitedTimeDealItemsV2(0).then((response) => {
      if (response?.status === 200)
        setVisitedTimeDealItems(onlyRecords(response.data, '_id') ?? []);
    });
  }, []);
  if (!visitedTimeDealItems.length) return null;
  // The suffix goes into both names: 'Shop' gives 'Shop_visitedTimeDealItems' and
  // 'VisitedTimeDealHorizontal(Shop_visitedTimeDealItems)'.
  const listName = `${enteringComponent}_visitedTimeDealItems`;
  return (
    <View>
      <Heading style={{ marginVertical: 8 }} text="더 저렴하게 구매하고 보상은 그대로!" />
      <DealItemHorizontalList
        enteringComponent={listName}
        extraDiscountDisplayed
        isFrom={`VisitedTimeDealHorizontal(${listName})`}
        isViewable={isViewable}
        items={visitedTimeDealItems}
        remainingTimeDisplayed={false}
      />
    </View>
  );
}
