/*
 * Draws a list of the team purchases held in `UserStore`, either under its own header or, with
 * `isTab`, as the content of a tab. Requests fill the store; `load` returns no items itself, and
 * `getStoredItems` picks the matching entries from there. Fresh data is asked for when the screen
 * regains focus, through `useRefetchWhenStale` and by `onRefresh`.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import { tabScrollRefs } from '../../navigation/tabScrollRefs';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { useRestList } from '../../ui/lists/useRestList';
import { useRefetchWhenStale } from '../../ui/loading/useRefetchWhenStale';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import {
  ImminentComponent,
  ImminentSkeleton,
  type TeamPurchaseFeedEntry,
} from './ImminentComponent';

const isFrom = 'Imminent_ImminentGatherScreen';

/** Teams that still need members. */
export const ImminentGatherScreen = observer(function ImminentGatherScreen({
  isTab = false,
}: {
  isTab?: boolean;
}) {
  const loadPage = (offset: number) => UserStore.loadUserGeneralTeamGatheringFeeds(offset);
  // Keeps the first focus from refetching when the store is empty, because `load` requests that
  // first page itself. With stored feeds, even the first focus refetches.
  const wasLoaded = useRef(UserStore.generalTotalFeedsABtest.length > 0);
  useFocusEffect(
    useCallback(() => {
      if (wasLoaded.current) UserStore.refetchTeamGatheringFeeds();
      wasLoaded.current = true;
    }, []),
  );
  useRefetchWhenStale(UserStore.refetchTeamGatheringFeeds);
  const list = useRestList({
    queryKey: ['teamFeed'],
    // Entries without a `membersInfo` array are dropped, so the list can be shorter than the
    // store's.
    getStoredItems: () =>
      UserStore.generalTotalFeedsABtest.filter(
        ({ type, membersInfo }) => type === 'Teampurchase' && Array.isArray(membersInfo),
      ) as unknown as TeamPurchaseFeedEntry[],
    load: async (next) => {
      // The offset counts unfiltered feeds: with 20 stored and 8 of them shown, the next request
      // starts at 20.
      const { length } = UserStore.generalTotalFeedsABtest;
      // Feeds that are already stored serve as the first page, so no request is sent for it.
      if (!next && length) return { items: [], next: length };
      const feeds = await loadPage(length);
      return feeds && { items: [], next: feeds.length };
    },
  });
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = async () => {
    setRefreshing(true);
    await loadPage(0);
    setRefreshing(false);
  };
  return (
    <View style={styles.screen}>
      {!isTab && <BasicHeader title="성공임박 팀구매" />}
      <ImpressionTrackedItemList
        emptyText="아직 해당 내역이 없어요."
        flatListRef={(view) => {
          tabScrollRefs.imminent = view;
        }}
        isFrom={isFrom}
        list={list}
        onRefresh={onRefresh}
        placeholder={[0, 1, 2, 3].map((index) => <ImminentSkeleton key={index} />)}
        refreshing={refreshing}
        renderEntry={(team) => <ImminentComponent isFrom={isFrom} item={team} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.paper } });
