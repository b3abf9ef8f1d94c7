import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { PagedItemList } from '../../catalog/legacy/PagedItemList';
import { GrovioPurchaseRewardIndicateButton } from '../../missions/GrovioPurchaseRewardIndicateButton';
import { entryPointOf } from '../../navigation/entryPoint';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { alert } from '../../platform/dialogs';
import { RemotePicture } from '../../platform/RemotePicture';
import { useSetJourneyBlock } from '../../stores/item/useSetJourneyBlock';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { toPagedList } from '../../ui/lists/PagedList';
import { useRestList } from '../../ui/lists/useRestList';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { useServerDay, useServerTime } from '../../ui/timers/useServerTime';
import { Banner } from './Banner';
import { GrovioAttendanceModal } from './GrovioAttendanceModal';
import { RenderBrowsingTopBar } from './RenderBrowsingTopBar';
import { TenMinDealItemComponent } from './TenMinDealItemComponent';
import { TenMinDealTimer } from './TenMinDealTimer';
import { getNextOpeningHour } from './tenMinDealState';
import { useSyncTenMinDealSchedule } from './useSyncTenMinDealSchedule';
import { useSyncTenMinDealTimeLeft } from './useSyncTenMinDealTimeLeft';

const screenName = 'TenMinDealScreen';
const questEntry = 'Grovio_tenMinDealScreenBrowsingQuest';
const pageSize = 32;

const useTenMinDealItems = () =>
  useRestList({
    queryKey: ['tenMinDealItems'],
    refetchKey: useServerDay(),
    load: createProductListPageLoader(async (start) => {
      const response = await unwrap(BackendApis.getDealItemsV3('tenMinDeal', start));
      return { ...response, nextPage: response.data?.length ? start + pageSize : null };
    }),
  });

export function TenMinDealScreen() {
  const {
    imageBannerUri,
    ratio = 0,
    showItem = true,
    isFrom = screenName,
    enteringComponent = screenName,
    tenMinDealBrowsingQuestStatus = 'waiting',
    checkIn = false,
    pushEntering = false,
  } = useRouteParams('TenMinDealScreen');
  const isQuest = enteringComponent === questEntry;
  const { times, state, hasFailed } = useSyncTenMinDealSchedule();
  useSyncTenMinDealTimeLeft(times);
  const nextHour = useServerTime((now) => (times ? getNextOpeningHour(now, times) : 0));
  const pages = useTenMinDealItems();
  const closeScreen = useCloseScreen();
  const [isModalClosed, setIsModalClosed] = useState(false);

  useSetJourneyBlock(enteringComponent);
  useEffect(() => {
    if (!hasFailed) return;
    alert('현재 트래픽이 많아 서버가 불안정합니다. 잠시 후 다시 시도해주세요.');
    closeScreen();
  }, [hasFailed, closeScreen]);

  // Keeps the first value, because the dialog has to stay open until the setting is saved.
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
              <RemotePicture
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
        pages={showItem ? pages : toPagedList([])}
      />
      {entryPointOf(enteringComponent).service === 'Grovio' && (
        <GrovioPurchaseRewardIndicateButton />
      )}
      {isQuest && <TenMinDealTimer isFloating times={times} />}
      {isQuest && checkIn && <CheckInMark />}
      <GrovioAttendanceModal
        onClose={() => setIsModalClosed(true)}
        visible={
          isQuest &&
          !pushEntering &&
          !checkIn &&
          state === 'before' &&
          !wantsNotice &&
          !isModalClosed
        }
      />
    </View>
  );
}

function CheckInMark() {
  const [isShown, setIsShown] = useState(true);
  useEffect(() => {
    const timer = setTimeout(setIsShown, 3000, false);
    return () => clearTimeout(timer);
  }, []);
  return (
    isShown && (
      <View pointerEvents="none" style={styles.mark}>
        <RemotePicture style={styles.markPicture} uri={resize(pictureUrls.checkInDone, 300)} />
      </View>
    )
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  mark: { position: 'absolute', top: '30%', left: 0, right: 0, alignItems: 'center' },
  markPicture: { width: 150, height: 150 },
});
