import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import type { Notice } from '../net/endpoints/support';
import { onlyRecords } from '../net/onlyRecords';
import { appendNew } from '../stores/appendNew';
import { inKorea } from '../text/inKorea';
import { BasicHeader } from '../ui/BasicHeader';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { BaseRecyclingList } from '../ui/lists/BaseRecyclingList';
import { ListState } from '../ui/lists/ListState';
import { TextAtom } from '../ui/TextAtom';
import { Touchable } from '../ui/Touchable';

const limit = 10;

interface Notices {
  shown: Notice[];
  /** How many pages have come. */
  pages: number;
  hasMore: boolean;
}

const none: Notices = { shown: [], pages: 0, hasMore: true };

/** The pages of the notices. One that failed is the next one again. */
function useNotices() {
  const [notices, setNotices] = useState(none);
  const [state, setState] = useState<'loading' | 'refreshing' | 'loaded' | 'failed'>('loading');
  const latest = useRef(0);

  const load = useCallback(async (before: Notices, isRefresh = false) => {
    const own = ++latest.current;
    setState(isRefresh ? 'refreshing' : 'loading');
    const page = before.pages + 1;
    const answer = await BackendApis.getNotices({ page, limit });
    if (own !== latest.current) return;
    const items = answer.status === 200 ? onlyRecords(answer.data?.items, '_id') : undefined;
    setState(items ? 'loaded' : 'failed');
    if (!items) return;
    const visible = items.filter(({ isVisible }) => isVisible !== false);
    setNotices({
      shown: appendNew(before.shown, visible),
      pages: page,
      // The total counts hidden ones too.
      hasMore: items.length > 0 && page * limit < (answer.data?.total ?? 0),
    });
  }, []);
  useEffect(() => {
    load(none);
  }, [load]);

  return {
    ...notices,
    state,
    loadNext: () => load(notices),
    refresh: () => load(none, true),
  };
}

/** What the shop has to say to everybody. */
export function NoticeListScreen() {
  const navigation = useAppNavigation();
  const { shown, hasMore, state, loadNext, refresh } = useNotices();
  return (
    <View style={styles.screen}>
      <BasicHeader border title="공지사항" />
      <BaseRecyclingList
        data={shown}
        keyExtractor={({ _id }) => _id}
        ListFooterComponent={
          <ListState
            count={shown.length}
            emptyText="등록된 공지사항이 없습니다."
            hasFailed={state === 'failed'}
            isLoading={state === 'loading'}
            onRetry={loadNext}
          />
        }
        onEndReached={() => {
          if (state === 'loaded' && hasMore) loadNext();
        }}
        onEndReachedThreshold={0.5}
        onRefresh={refresh}
        refreshing={state === 'refreshing'}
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
                text={inKorea(createdAt).format('YYYY.MM.DD')}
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
