/*
 * Lists the notices page by page and opens one when it is pressed. `loadNotices` turns a backend
 * page into visible items and the number of the next page, and `useRestList` supplies the rows,
 * the refreshing and the loading of more. The footer shows the state of the list, including the
 * text for an empty one.
 */
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { onlyRecords } from '../net/onlyRecords';
import { toKoreanTime } from '../text/toKoreanTime';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { ListStateView } from '../ui/lists/ListStateView';
import { listStatePropsOf } from '../ui/lists/PagedList';
import { useRestList } from '../ui/lists/useRestList';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

/**
 * Used both in the request and in working out whether more pages follow, so the two must stay
 * equal.
 */
const limit = 10;

async function loadNotices(page = 1) {
  const { status, data } = await BackendApis.getNotices({ page, limit });
  // Any status but 200 gives `undefined`, which the function returns as it is. An empty page, by
  // contrast, returns an object with no items.
  const items = status === 200 ? onlyRecords(data?.items, '_id') : undefined;
  if (!items) return undefined;
  // `total` also counts hidden notices, so the number of visible notices doesn't show whether there are more.
  const hasMore = page * limit < (data?.total ?? 0);
  // With a `total` of 25, page 2 has a next page because 20 < 25, but page 3 has none because 30
  // is not below 25. A missing `total` counts as 0 and ends the list. A notice without `isVisible`
  // is shown; only an explicit `false` hides it. A page can thus be empty and still have a `next`.
  return {
    items: items.filter(({ isVisible }) => isVisible !== false),
    next: hasMore ? page + 1 : undefined,
  };
}

export function NoticeListScreen() {
  const navigation = useAppNavigation();
  const notices = useRestList({ queryKey: ['notices'], load: loadNotices });
  return (
    <View style={styles.screen}>
      <BasicHeader border title="공지사항" />
      <BaseRecyclingList
        data={notices.items}
        keyExtractor={({ _id }) => _id}
        ListFooterComponent={
          <ListStateView {...listStatePropsOf(notices)} emptyText="등록된 공지사항이 없습니다." />
        }
        onEndReached={notices.loadMore}
        onEndReachedThreshold={0.5}
        onRefresh={notices.refresh}
        refreshing={notices.isRefreshing}
        renderItem={({ item: { _id, title, createdAt } }) => (
          <Touchable
            onPress={() => navigation.navigate('NoticeDetailScreen', { noticeId: _id })}
            style={styles.row}
          >
            <View style={styles.words}>
              <BlackText fontSize={15} lineHeight={21} text={title} />
              <TextAtom
                color={ColorPalette.gray60}
                fontSize={12}
                text={toKoreanTime(createdAt).format('YYYY.MM.DD')}
              />
            </View>
            <ImageManager size={16} source="Next" />
          </Touchable>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: ColorPalette.line,
  },
  words: { flex: 1, gap: 6 },
});
