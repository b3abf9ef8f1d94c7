import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { productPages } from '../../catalog/legacy/productPages';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { entryOf } from '../../navigation/entry';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { given } from '../../net/given';
import { alert } from '../../platform/dialogs';
import { StoredPicture } from '../../platform/StoredPicture';
import { useJourneyBlock } from '../../stores/item/useJourneyBlock';
import { UserStore } from '../../stores/UserStore';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { wholeList } from '../../ui/lists/PagedList';
import { useRestList } from '../../ui/lists/useRestList';
import { resize } from '../../ui/resize';
import { storedPictures } from '../../ui/storedPictures';
import { useServerTime } from '../../ui/useServerTime';
import { Banner } from './Banner';
import { GrovioAttendanceModal } from './GrovioAttendanceModal';
import { RenderBrowsingTopBar } from './RenderBrowsingTopBar';
import { TenMinDealItemComponent } from './TenMinDealItemComponent';
import { TenMinDealTimer } from './TenMinDealTimer';
import { nextOpeningHour } from './tenMinDealState';
import { useTenMinDeal } from './useTenMinDeal';
import { useTenMinDealTimeLeft } from './useTenMinDealTimeLeft';

const ownName = 'TenMinDealScreen';
const questEntry = 'Grovio_tenMinDealScreenBrowsingQuest';
const pageSize = 32;

const usePages = () =>
  useRestList({
    queryKey: ['tenMinDealItems'],
    load: productPages(async (start) => {
      const answer = await given(BackendApis.getDealItemsV3('tenMinDeal', start));
      return { ...answer, nextPage: answer.data?.length ? start + pageSize : null };
    }),
  });

/** What is sold twice a day for ten minutes. */
export function TenMinDealScreen() {
  const {
    imageBannerUri,
    ratio = 0,
    showItem = true,
    isFrom = ownName,
    enteringComponent = ownName,
    tenMinDealBrowsingQuestStatus = 'waiting',
    checkIn = false,
    pushEntering = false,
  } = useRouteParams('TenMinDealScreen');
  const isQuest = enteringComponent === questEntry;
  const { times, state, hasFailed } = useTenMinDeal();
  useTenMinDealTimeLeft(times);
  const nextHour = useServerTime((now) => (times ? nextOpeningHour(now, times) : 0));
  const pages = usePages();
  const closeScreen = useCloseScreen();
  const [isAsked, setIsAsked] = useState(false);

  useJourneyBlock(enteringComponent);
  useEffect(() => {
    if (!hasFailed) return;
    alert('현재 트래픽이 많아 서버가 불안정합니다. 잠시 후 다시 시도해주세요.');
    closeScreen();
  }, [hasFailed, closeScreen]);

  // As it was when the screen opened: the setting changes before the server has agreed.
  const [wantsNotice] = useState(
    UserStore.userInfo.pushNotificationSetting?.receivingTenMinDealGrovioAttendanceNotification,
  );
  return (
    <View style={styles.screen}>
      <BasicHeader title="10분 핫딜" />
      {isQuest && (
        <RenderBrowsingTopBar
          nextHour={nextHour}
          questStatus={tenMinDealBrowsingQuestStatus}
          state={state}
        />
      )}
      {!isQuest && <TenMinDealTimer times={times} />}
      <PagedItemList
        emptyText={showItem ? '오늘 준비된 상품이 없어요.' : ''}
        isFrom={isFrom}
        ListHeaderComponent={
          <>
            {imageBannerUri && ratio > 0 ? (
              <StoredPicture
                style={{ width: '100%', aspectRatio: 1 / ratio }}
                uri={resize(imageBannerUri)}
              />
            ) : null}
            {!isQuest && <Banner />}
          </>
        }
        mainDataRenderFunction={(item, label) => (
          <TenMinDealItemComponent
            enteringComponent={enteringComponent}
            isFrom={label}
            item={item}
            key={item._id}
            nextHour={nextHour}
            state={state}
          />
        )}
        pages={showItem ? pages : wholeList([])}
      />
      {entryOf(enteringComponent).service === 'Grovio' && <GrovioPurchaseRewardIndicateButton />}
      {isQuest && <TenMinDealTimer isFloating times={times} />}
      {isQuest && checkIn && <CheckInMark />}
      <GrovioAttendanceModal
        onClose={() => setIsAsked(true)}
        visible={
          isQuest && !pushEntering && !checkIn && state === 'before' && !wantsNotice && !isAsked
        }
      />
    </View>
  );
}

/** The visit counts for the day. The products are not covered for long. */
function CheckInMark() {
  const [isShown, setIsShown] = useState(true);
  useEffect(() => {
    const timer = setTimeout(setIsShown, 3000, false);
    return () => clearTimeout(timer);
  }, []);
  return (
    isShown && (
      <View pointerEvents="none" style={styles.mark}>
        <StoredPicture style={styles.markPicture} uri={resize(storedPictures.checkInDone, 300)} />
      </View>
    )
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  mark: { position: 'absolute', top: '30%', left: 0, right: 0, alignItems: 'center' },
  markPicture: { width: 150, height: 150 },
});
