/*
 * Lets the user search for people by name or phone number and shows the matches in a list that
 * loads page by page. Typing changes only `query`; submitting copies it into `search`, whose
 * change gives the list a new query key and starts a fetch. Each fetched page also passes its
 * users' friendship status to the shared store before the rows are returned.
 */
import { useRef, useState } from 'react';
import { type FlatList, Keyboard, StyleSheet, View } from 'react-native';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { BackendApis } from '../net/BackendApis';
import type { UserWithFriendStatus } from '../net/endpoints/friends';
import { onlyRecords } from '../net/onlyRecords';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ListStateView } from '../ui/lists/ListStateView';
import { NonRecyclingList } from '../ui/lists/NonRecyclingList';
import { listStatePropsOf, toPagedList } from '../ui/lists/PagedList';
import { useRestList } from '../ui/lists/useRestList';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { FriendComponent } from './FriendComponent';
import { FriendSearchField } from './FriendSearchField';
import { applyBackendRelation } from './friendship';

const pageSize = 20;

export function SearchFriendsScreen() {
  const close = useCloseScreen();
  const [query, setQuery] = useState('');
  /** `searchCount` changes the query key, so that submitting the same text again refetches. */
  const [search, setSearch] = useState({ query: '', searchCount: 0 });
  const scroller = useRef<FlatList<UserWithFriendStatus>>(null);
  // Nothing is requested until a text has been submitted, because the list is disabled while
  // `search.query` is empty.
  const list = useRestList({
    queryKey: ['friendSearch', search],
    gcTime: 0,
    enabled: search.query !== '',
    load: async (start = 0) => {
      const response = await BackendApis.getUserSearchResults(search.query, start);
      const users = onlyRecords(response, '_id', 'userName');
      for (const user of users ?? []) applyBackendRelation(user);
      // Undefined marks a failure, whereas an empty array is a successful search without matches;
      // the footer shows different texts for them.
      if (!response || !users) return undefined;
      // Counts `response`, because `users` omits invalid records.
      const isFull = response.length >= pageSize;
      // With `start` 20, a full page of 20 records gives 40 as the next offset, while 5 records
      // give undefined, which ends the paging. If the last page happens to be full, one more
      // request is needed to find the end.
      return { items: users, next: isFull ? start + response.length : undefined };
    },
  });
  // Runs for both the search button and the keyboard's search key. An empty text still scrolls up
  // and hides the keyboard, but leaves the previous results in place.
  const onPressSearch = () => {
    scroller.current?.scrollToOffset({ offset: 0, animated: true });
    Keyboard.dismiss();
    if (query) setSearch({ query, searchCount: search.searchCount + 1 });
  };

  // Before the first search, the footer gets an empty paged list, so that the hint doesn't depend
  // on the state of the disabled query.
  return (
    <View style={styles.screen}>
      <View style={styles.head}>
        <Touchable accessibilityLabel="뒤로" onPress={() => close()} style={styles.button}>
          <ImageManager size={24} source="Back" />
        </Touchable>
        <FriendSearchField
          autoFocus
          onChangeText={setQuery}
          onSubmitEditing={onPressSearch}
          placeholder="이름, 전화번호로 검색"
          value={query}
        />
        <Touchable onPress={onPressSearch} style={styles.button}>
          <BlackText fontSize={15} fontWeight="600" text="검색" />
        </Touchable>
      </View>
      <NonRecyclingList
        data={list.items ?? []}
        ref={scroller}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ _id }) => _id}
        ListFooterComponent={
          search.query ? (
            <ListStateView {...listStatePropsOf(list)} emptyText="해당 검색 결과가 없습니다." />
          ) : (
            <ListStateView
              {...listStatePropsOf(toPagedList([]))}
              emptyText="친구 이름 혹은 전화번호를 검색해보세요."
            />
          )
        }
        onEndReached={list.loadMore}
        onEndReachedThreshold={0.5}
        renderItem={({ item }) => <FriendComponent item={item} search />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  head: { flexDirection: 'row', alignItems: 'center', paddingVertical: 6 },
  button: {
    minWidth: 44,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
});
