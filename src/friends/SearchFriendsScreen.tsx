import type { FlashListRef } from '@shopify/flash-list';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { TypedVerticalListWithHeaderV3 } from '../catalog/TypedVerticalListWithHeaderV3';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { BackendApis } from '../net/BackendApis';
import type { Acquaintance } from '../net/endpoints/friends';
import { onlyRecords } from '../net/onlyRecords';
import { appendNew } from '../stores/appendNew';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { ListState } from '../ui/lists/ListState';
import { Touchable } from '../ui/Touchable';
import { FriendComponent } from './FriendComponent';
import { FriendSearchField } from './FriendSearchField';
import { learnRelation } from './friendship';

const fullPage = 20;

interface Search {
  /** What was searched, whatever is in the field by now. */
  query: string;
  users: Acquaintance[];
  /** How many came, repetitions included: the next page begins there. */
  loaded: number;
  hasMore: boolean;
  state: 'loading' | 'failed' | 'done';
}

/** Finds other buyers by name or phone number. */
export function SearchFriendsScreen() {
  const close = useCloseScreen();
  const [query, setQuery] = useState('');
  const [search, setSearch] = useState<Search>();
  const latest = useRef<Search>(undefined);
  const list = useRef<FlashListRef<Acquaintance>>(null);
  const show = (next: Search) => {
    latest.current = next;
    setSearch(next);
  };

  const load = async (before: Search) => {
    const asked: Search = { ...before, state: 'loading' };
    show(asked);
    const page = onlyRecords(
      await BackendApis.getUserSearchResults(asked.query, asked.loaded),
      '_id',
    );
    // Meanwhile something else was searched.
    if (latest.current !== asked) return;
    if (!page) return show({ ...asked, state: 'failed' });
    for (const user of page) learnRelation(user);
    show({
      ...asked,
      users: appendNew(asked.users, page),
      loaded: asked.loaded + page.length,
      hasMore: page.length >= fullPage,
      state: 'done',
    });
  };
  const onPressSearch = () => {
    list.current?.scrollToOffset({ offset: 0, animated: true });
    Keyboard.dismiss();
    if (query) load({ query, users: [], loaded: 0, hasMore: false, state: 'loading' });
  };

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
      <TypedVerticalListWithHeaderV3
        data={search?.users ?? []}
        flashListRef={list}
        keyboardShouldPersistTaps="handled"
        keyExtractor={({ _id }) => _id}
        ListFooterComponent={
          <ListState
            count={search?.users.length ?? 0}
            emptyText={
              search ? '해당 검색 결과가 없습니다.' : '친구 이름 혹은 전화번호를 검색해보세요.'
            }
            hasFailed={search?.state === 'failed'}
            isLoading={search?.state === 'loading'}
            onRetry={() => search && load(search)}
          />
        }
        onEndReached={() => {
          if (search?.state === 'done' && search.hasMore) load(search);
        }}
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
