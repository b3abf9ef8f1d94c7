import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BannerCarousel } from '../../deals/banners/BannerCarousel';
import { tabScrollRefs } from '../../navigation/tabScrollRefs';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { BackendApis } from '../../net/BackendApis';
import { unwrapRecords } from '../../net/unwrap';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';
import { MainButton } from '../../ui/buttons/MainButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { ListStateView } from '../../ui/lists/ListStateView';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { resize } from '../../ui/pictures/resize';
import { SizedPicture } from '../../ui/pictures/SizedPicture';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';
import { openEventPageOrAlert } from '../../webview/openEventPageOrAlert';
import { type ContentsTabEntry, selectVisibleContents, shorten } from './selectVisibleContents';

type Params = Record<string, string | undefined>;
const isFrom = 'ContentsTabScreen';
const noEntries: ContentsTabEntry[] = [];

const loadEntries = async () => {
  const entries = (await unwrapRecords(BackendApis.loadContents())) as ContentsTabEntry[];
  return entries.filter(
    ({ contentType, contentInfo }) => typeof contentType === 'string' && contentInfo,
  );
};

/** `width` and `height` are fractions of the window's width, `title` and `text` are maximum lengths. */
const workStyles = {
  wempa: { width: 0.25, height: 0.35, title: 10, titleSize: 12, text: 14, textSize: 10, lines: 1 },
  shortdrama: {
    width: 0.4,
    height: 0.6,
    title: 12,
    titleSize: 14,
    text: 36,
    textSize: 12,
    lines: 2,
  },
};

function useServices() {
  const navigation = useAppNavigation();
  return {
    wempa: (params?: Params) =>
      openEventPageOrAlert(navigation, {
        screen: 'WebScreen',
        eventPageName: 'wempa',
        pairs: {
          previousIsFrom: isFrom,
          journeyBlock: 'Wempa_QuickLinkTab',
          impressionId: ItemStore.impressionId,
          ...params,
        },
      }),
    shortdrama: (params?: Params) => navigation.navigate('Drama', params),
    shorts: () => {
      UserStore.setShortsClicked(true);
      navigation.navigate('ShortsScreen');
    },
  };
}

const quickLinks = [
  { kind: 'wempa', image: 'ContentsTabQuicklink_Wempa', label: '웸파' },
  { kind: 'shortdrama', image: 'ContentsTabQuicklink_Shortdrama', label: '숏드라마' },
  { kind: 'shorts', image: 'ContentsTabQuicklink_Shorts', label: '비디오' },
] as const;

interface WorksProps {
  kind: keyof typeof workStyles;
  title: string;
  works: ContentsTabEntry[];
  onMore: () => void;
  onPress: (uniqueId?: string) => void;
}

function Works({ kind, title, works, onMore, onPress }: WorksProps) {
  const window = useZumivoWindowDimensions();
  const workStyle = workStyles[kind];
  const size = { width: workStyle.width * window.width, height: workStyle.height * window.width };
  return (
    <View>
      <View style={styles.worksHead}>
        <BlackText accessibilityRole="header" fontSize={18} fontWeight="800" text={title} />
        <Touchable accessibilityLabel={`${title} 더보기`} onPress={onMore} style={styles.more}>
          <GrayText dark fontSize={12} text="더보기 " />
          <ImageManager size={10} source="Next" />
        </Touchable>
      </View>
      <ScrollView
        contentContainerStyle={styles.works}
        horizontal
        showsHorizontalScrollIndicator={false}
      >
        {works.map(({ _id, contentInfo: { uniqueId, src, title: name, description } }) => (
          <Touchable
            key={_id}
            onPress={() => onPress(uniqueId)}
            style={{ width: size.width, gap: 4 }}
          >
            <SizedPicture {...size} style={styles.cover} uri={src} />
            <BlackText
              fontSize={workStyle.titleSize}
              fontWeight="bold"
              text={shorten(name, workStyle.title)}
            />
            {description && (
              <GrayText
                dark
                fontSize={workStyle.textSize}
                lineHeight={workStyle.textSize + 4}
                numberOfLines={workStyle.lines}
                text={shorten(description, workStyle.text)}
              />
            )}
          </Touchable>
        ))}
      </ScrollView>
    </View>
  );
}

/** A tab with web comics, short dramas and videos. */
export const ContentsTabScreen = observer(function ContentsTabScreen() {
  // Deep links open this screen outside the tabs, where a back button is needed.
  const isTab = useNavigation().getState()?.type === 'tab';
  const { width, height } = useZumivoWindowDimensions();
  const openService = useServices();
  const [isNoticeOpen, setIsNoticeOpen] = useState(false);
  const {
    data = noEntries,
    isFetching,
    refetch,
  } = useQuery({ queryKey: ['contentsTab'], queryFn: loadEntries });
  const { notice, titles, banners, works } = selectVisibleContents(
    data,
    Boolean(UserStore.userInfo.isVesmaTeam),
  );
  useEffect(() => UserStore.setShortsClicked(false), []);
  const content = useRef<ScrollView>(null);
  // If this screen is open twice, `tabScrollRefs` refers to the focused one.
  useFocusEffect(
    useCallback(() => {
      tabScrollRefs.contents = {
        scrollToOffset: ({ offset, animated }) =>
          content.current?.scrollTo({ y: offset, animated }),
      };
    }, []),
  );

  const pressBanner = ({ contentType, contentInfo }: ContentsTabEntry) => {
    BackendApis.recordEventLog('contentsTab_banner', 'clickedBanner');
    const [, service, target] = contentType.split('_');
    if (!service || !target || !Object.hasOwn(openService, service)) return;
    const params = target === 'main' ? {} : { [target]: contentInfo.uniqueId };
    openService[service as keyof typeof openService]({ ...params, isFrom });
  };
  const pressWork = (kind: 'wempa' | 'shortdrama', idName: string) => (uniqueId?: string) => {
    const action = kind === 'wempa' ? 'clickedWempa' : 'clickedShortdrama';
    BackendApis.recordEventLog('contentsTab_contentList', action);
    openService[kind]({ [idName]: uniqueId, isFrom });
  };

  return (
    <View style={styles.screen}>
      <BasicHeader back={!isTab} border title="콘텐츠" />
      <ScrollView contentContainerStyle={styles.content} ref={content}>
        {notice && (
          <Touchable
            onPress={() => {
              setIsNoticeOpen(true);
              BackendApis.recordEventLog('contentsTab_modal', 'openModal');
            }}
            style={styles.notice}
          >
            <ImageManager size={20} source="MegaphoneBlack" />
            <BlackText
              fontSize={16}
              fontWeight="bold"
              numberOfLines={1}
              style={styles.noticeTitle}
              text={notice.title}
            />
            <ImageManager size={16} source="Next" />
          </Touchable>
        )}
        {banners.length > 0 && (
          <BannerCarousel
            nameOf={({ contentInfo }) => contentInfo.title ?? '콘텐츠 배너'}
            onPress={pressBanner}
            pictureOf={({ contentInfo }, size) =>
              resize(contentInfo.src, Math.round(size.width * 2), Math.round(size.height * 2))
            }
            ratio={343 / 120}
            slides={banners}
          />
        )}
        <View style={[styles.links, { minHeight: 0.3 * width }]}>
          {quickLinks.map(({ kind, image, label }) => (
            <Touchable
              key={kind}
              onPress={() => {
                BackendApis.recordEventLog('contentsTab_quicklink', image);
                openService[kind]();
              }}
              style={styles.link}
            >
              <ImageManager size={0.18 * width} source={image} />
              <BlackText fontWeight="bold" text={label} />
            </Touchable>
          ))}
        </View>
        <Works
          kind="wempa"
          onMore={() => openService.wempa({ isFrom })}
          onPress={pressWork('wempa', 'toonId')}
          title={titles[0] ?? '웸파 인기작품'}
          works={works('wempa')}
        />
        <Works
          kind="shortdrama"
          onMore={() => openService.shortdrama({ isFrom })}
          onPress={pressWork('shortdrama', 'dramaId')}
          title={titles[1] ?? '숏드라마 인기작품'}
          works={works('shortdrama')}
        />
        {data === noEntries && (
          <ListStateView count={0} hasFailed isLoading={isFetching} onRetry={refetch} />
        )}
      </ScrollView>
      <CenteredModal
        name={notice?.title ?? '공지'}
        onClose={() => setIsNoticeOpen(false)}
        visible={isNoticeOpen}
        width="80%"
      >
        {(close) => (
          <View style={styles.card}>
            <Heading fontSize={24} style={styles.centred} text={notice?.title} />
            <ScrollView nestedScrollEnabled style={{ maxHeight: 0.4 * height }}>
              {(notice?.body ?? '').split('\\n').map((line, index) => (
                <BlackText
                  fontSize={16}
                  key={index}
                  lineHeight={24}
                  style={[styles.centred, styles.line]}
                  text={line}
                />
              ))}
            </ScrollView>
            <MainButton onPress={() => close()} text="확인" />
          </View>
        )}
      </CenteredModal>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  content: { paddingVertical: 16 },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 48,
    marginHorizontal: 16,
    marginBottom: 16,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: ColorPalette.gray10,
  },
  noticeTitle: { flex: 1 },
  links: { flexDirection: 'row', alignItems: 'center' },
  link: { flex: 1, alignItems: 'center', gap: 8 },
  worksHead: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    marginTop: 20,
    paddingLeft: 20,
  },
  more: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 20 },
  works: { gap: 12, paddingHorizontal: 20, paddingTop: 8 },
  cover: { borderRadius: 8 },
  card: { gap: 20, padding: 24 },
  centred: { textAlign: 'center' },
  line: { marginBottom: 8 },
});
