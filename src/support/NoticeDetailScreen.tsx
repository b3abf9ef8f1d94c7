import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import { inKorea } from '../text/inKorea';
import { BasicHeader } from '../ui/BasicHeader';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { Heading } from '../ui/Heading';
import { RedText } from '../ui/RedText';
import { ScreenLoading } from '../ui/ScreenLoading';
import { ScreenScrollView } from '../ui/ScreenScrollView';
import { TextAtom } from '../ui/TextAtom';

async function loadNotice(noticeId = '') {
  const answer = await BackendApis.getNoticeDetail(noticeId);
  return (answer.status === 200 && answer.data) || null;
}

/** One notice in full. */
export function NoticeDetailScreen() {
  const { noticeId } = useRouteParams('NoticeDetailScreen');
  const { data: notice, isPending } = useQuery({
    queryKey: ['notice', noticeId],
    queryFn: () => loadNotice(noticeId),
    // A notice that could not be had is asked for again the next time.
    gcTime: 0,
  });
  return (
    <View style={styles.screen}>
      <BasicHeader border title="공지사항" />
      {isPending ? (
        <ScreenLoading />
      ) : notice ? (
        <ScreenScrollView contentContainerStyle={styles.notice} tabIndex={0}>
          <Heading lineHeight={26} text={notice.title} />
          <TextAtom
            color={ColorPalette.gray60}
            fontSize={13}
            text={inKorea(notice.createdAt).format('YYYY.MM.DD')}
          />
          <View style={styles.line} />
          <BlackText fontSize={15} lineHeight={24} text={notice.content} />
        </ScreenScrollView>
      ) : (
        <View style={styles.missing}>
          <RedText text="공지사항을 불러올 수 없습니다." />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  notice: { gap: 10, padding: 16 },
  line: { height: 1, marginVertical: 6, backgroundColor: ColorPalette.line },
  missing: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
