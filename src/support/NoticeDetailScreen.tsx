/*
 * Loads one notice by the id in the route and shows its title, date and text. Until there is a
 * notice, a state view takes its place, showing loading or a failure with a retry.
 */
import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import { unwrap } from '../net/unwrap';
import { toKoreanTime } from '../text/toKoreanTime';
import { ColorPalette } from '../ui/ColorPalette';
import { ListStateView } from '../ui/lists/ListStateView';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenScrollView } from '../ui/screens/ScreenScrollView';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';

export function NoticeDetailScreen() {
  // The id is part of the query key, so a different notice is a separate query and can't show
  // another one's text.
  const { noticeId = '' } = useRouteParams('NoticeDetailScreen');
  const {
    data: notice,
    isFetching,
    refetch,
  } = useQuery({
    queryKey: ['notice', noticeId],
    // React Query doesn't accept `undefined` as a result, so a response without data becomes
    // `null`, which the screen then shows as a failure.
    queryFn: async () => (await unwrap(BackendApis.getNoticeDetail(noticeId))).data ?? null,
    // Each visit requests the notice again, without showing the previous result first.
    gcTime: 0,
  });
  // `hasFailed` is fixed because a missing notice that isn't being fetched can only mean failure.
  // `isFetching` is also true during a retry. A notice already loaded stays visible while it is
  // fetched again.
  return (
    <View style={styles.screen}>
      <BasicHeader border title="공지사항" />
      {notice ? (
        <ScreenScrollView contentContainerStyle={styles.notice} tabIndex={0}>
          <Heading lineHeight={26} text={notice.title} />
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={13}
            text={toKoreanTime(notice.createdAt).format('YYYY.MM.DD')}
          />
          <View style={styles.line} />
          <BlackText fontSize={15} lineHeight={24} text={notice.content} />
        </ScreenScrollView>
      ) : (
        <ListStateView
          count={0}
          failureText="공지사항을 불러올 수 없습니다."
          hasFailed
          isLoading={isFetching}
          onRetry={refetch}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  notice: { gap: 10, padding: 16 },
  line: { height: 1, marginVertical: 6, backgroundColor: ColorPalette.line },
});
