import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppLovinAdManager } from '../../ads/AppLovinAdManager';
import { OfferwallAdManager } from '../../ads/OfferwallAdManager';
import { TestAdMobAdManager } from '../../ads/TestAdMobAdManager';
import { useReqLogEvent } from '../../analytics/useReqLogEvent';
import { AppConfig } from '../../config/AppConfig';
import { AuthenticatedWebPage } from '../../hosts/AuthenticatedWebPage';
import { EventShareSheet } from '../../hosts/event/EventShareSheet';
import { useServiceHost } from '../../hosts/useServiceHost';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { openAppSettings, openOutside } from '../../platform/links';
import { requestNotificationPermission } from '../../platform/notifications';
import { haptic } from '../../platform/vibration';
import { FloatingModule } from '../../stores/FloatingModule';
import { ItemStore } from '../../stores/ItemStore';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import type { PageMessageHandlers } from '../../webview/createPageListener';
import type { PageCommand } from '../../webview/pageCommands';
import { createFarmPageUrl } from './createFarmPageUrl';
import { type FarmInviteModalName, FarmInviteModals } from './FarmInviteModals';
import { createFarmScreenCommands } from './farmCommands';
import {
  farmShareConfigs,
  formatInvitationMessage,
  qrInvitationShare,
  toCustomShare,
  toInvitationShare,
  toKakaoInvitationShare,
} from './farmShareConfigs';
import { openHarvest } from './openHarvest';
import { uploadFarmContacts } from './uploadFarmContacts';
import { uploadFarmPhoto } from './uploadFarmPhoto';
import { useFarmEntryAlerts } from './useFarmEntryAlerts';
import { useFarmNativeAds } from './useFarmNativeAds';

/** The page sends each command several times by changing its URL. So further changes are ignored for a second. */
const pauseAfter = (url: string) => (url.includes('#') ? 1000 : 0);

const modalCommands: [string, FarmInviteModalName][] = [
  ['#grovioInviteQuest', 'quest'],
  ['#grovioGganbuInvite', 'friend'],
  ['#grovioPuppyInvite', 'puppy'],
  ['#grovioChangePlantInvite', 'plant'],
  ['#grovioIsLeftGganbu', 'leftFriend'],
];

/** The farming game, which runs as a web page. */
export const GrovioMain = observer(function GrovioMain() {
  const params = useRouteParams('GrovioMain');
  const { navigation, page, pageNavigation, sharing, messages, confirmLeave } = useServiceHost();
  const logEvent = useReqLogEvent();
  const [url] = useState(() => createFarmPageUrl(params));
  const [modal, setModal] = useState<FarmInviteModalName>();
  const [shareCode, setShareCode] = useState<string>();
  const harvestPrice = useRef<number | null>(null);
  const qrLink = useRef<string>(undefined);
  const nativeAds = useFarmNativeAds();
  useFarmEntryAlerts(params);

  const recentOrders = OrderStore.userOrderData?.length ?? 0;
  const sendOrders = () => page.send({ type: 'orderList', orderList: recentOrders });
  // biome-ignore lint/correctness/useExhaustiveDependencies: sends the number of orders whenever it changes
  useEffect(() => sendOrders(), [recentOrders]);

  const sendQrLink = async () => {
    qrLink.current ??= await sharing.link(...qrInvitationShare).catch(() => undefined);
    page.send({ type: 'qrLink', data: qrLink.current ?? null });
  };
  const createFloatingButtonHandler =
    (type: string, request: () => Promise<boolean>): PageMessageHandlers[string] =>
    async () =>
      page.send({ type, result: await request() });
  const googleAd = ({ placement }: { placement: string }) => ({
    placement,
    product: 'GROVIO',
    ref: page,
    userId: UserStore.userInfo._id ?? '',
  });
  const showAd: PageMessageHandlers[string] = ({ data }) =>
    AppLovinAdManager.showAd(data.adType, data.placement, data.params);

  const pageMessages: PageMessageHandlers = {
    ...nativeAds.messages,
    ready() {
      AppLovinAdManager.initialize(page);
      sendOrders();
    },
    navigate: ({ data: { screen, payload } }) => navigation.navigate(screen, { payload }),
    harvest({ data }) {
      harvestPrice.current = data.itemPrice;
    },
    requestCPMExposedItems: () =>
      page.send({
        type: 'responseCPMExposedItems',
        CPMExposedItemIdList: ItemStore.CPMExposedItemIdList,
      }),
    requestOverlayPermission: createFloatingButtonHandler(
      'overlayRequest',
      FloatingModule.requestOverlayPermission,
    ),
    checkOverlayPermission: createFloatingButtonHandler(
      'checkOverlayPermission',
      FloatingModule.checkOverlayPermission,
    ),
    checkButtonState: createFloatingButtonHandler(
      'checkButtonState',
      FloatingModule.checkFloatingButtonState,
    ),
    showRewardedAd: showAd,
    showApplovinAd: showAd,
    prepareRewardedAd: ({ data }) => TestAdMobAdManager.prepareAd(googleAd(data)),
    showAdmobAd: ({ data }) =>
      TestAdMobAdManager.showAd({ ...googleAd(data), adType: data.adType }),
    externalBrowser: messages.externalBrowser,
    choosePhoto: ({ data }) => uploadFarmPhoto(page, data ?? {}),
    migrationV2: () => UserStore.addPermanentMarks({ grovioFlag: 'v2' }),
    kakaoShare: ({ data }) => sharing.kakaoShare(...toKakaoInvitationShare(data)),
    dynamicLinkCustomShare: ({ data }) => sharing.share(...toCustomShare(data)),
    photoReviewItemsInfo({ purchaseData }) {
      const entries = purchaseData?.photoReviewItemsInfo;
      if (!Array.isArray(entries)) return;
      OrderStore.setGrovioPhotoReviewItemsInfo(entries.filter(({ isRewarded }) => !isRewarded));
      navigation.navigate('GrovioPhotoReviewScreen');
    },
    loadUserCoupon: () => UserStore.loadUserCoupons(),
    async getUserDataFromZumivoApp() {
      const { userInfo } = UserStore;
      const ids = await OfferwallAdManager.getAdId();
      page.send({
        userData: { ...userInfo, ...ids, platform: 'android', uniqueUserId: userInfo._id },
      });
    },
    async agreePushNotification() {
      const response = await BackendApis.setGrovioPushNotification();
      if (response) UserStore.setGrovioNotificationSettings(true);
    },
    goBack: () =>
      confirmLeave('그로비오 종료', '정말 그로비오를 종료하시겠습니까?', [
        { text: '확인', onPress: () => pageNavigation.close() },
        { text: '취소', style: 'cancel' },
      ]),
    grovioMessageChannelReadySignal: () =>
      params.teamDealId && page.send({ teamDealId: params.teamDealId }),
  };

  const events: PageMessageHandlers = {
    logEvent: ({ eventType, _eventType, ...event }) => logEvent(event as never),
    haptic: ({ hapticType }) => haptic(hapticType),
    async checkAppNotification() {
      const response = await requestNotificationPermission().then(
        (permission) => ({ permission: permission === 'granted' }),
        () => ({ permission: false, passBy: true }),
      );
      page.send({ type: 'replyPermission', ...response });
    },
    openSettings: () => void openAppSettings(),
  };
  /** Playing can change the badge of the game's quick link, so each message from the game makes the badge reload. */
  const markQuickLinkStale = async () => {
    UserStore.setNeedToLoadQuickLinkNotificationInfo(true);
    return false;
  };

  const harvest = (isLast: boolean) => (_argument: undefined, url: string) => {
    pageNavigation.close();
    openHarvest(url, harvestPrice.current, isLast);
  };
  const invite = (request: Parameters<typeof toInvitationShare>[0]) =>
    sharing.share(...toInvitationShare(request));
  const commands: PageCommand[] = [
    { marker: '#closeGame', run: () => pageNavigation.close() },
    { marker: '#openGrovioRemovedDependencyInviteModal.', hasArgument: true, run: invite },
    ...createFarmScreenCommands(pageNavigation),
    ...modalCommands.map(([marker, name]) => ({ marker, run: () => setModal(name) })),
    { marker: '#grovioQRBonus', run: sendQrLink },
    { marker: '#floatingButtonShow', run: FloatingModule.showFloatingView },
    { marker: '#floatingButtonRemove', run: FloatingModule.removeFloatingView },
    {
      marker: '#grovioLastMinuteInvite.',
      hasArgument: true,
      run: (request) =>
        invite({
          shareType: 'GrovioLastMinuteInvite',
          desc: '원하는 농작물을 키우고 공짜로 받아보세요!',
          ...request,
        }),
    },
    // Keep this command after the other "#openGrovio…" commands, because the first match wins.
    { marker: '#openGrovio', run: harvest(false) },
    {
      marker: '#redirect-couponBox',
      run() {
        pageNavigation.close();
        navigation.navigate('CouponListScreen', { initialTab: '모바일 쿠폰' });
      },
    },
    { marker: '#lastHarvestPurchase', run: harvest(true) },
    {
      marker: '#openBottomShareSheet.',
      hasArgument: true,
      run: ({ code }) => setShareCode(code),
    },
    {
      marker: '#grovioNewyearGift',
      run: () =>
        openOutside(AppConfig.storePage).catch(() =>
          alert(
            '앱 스토어/플레이 스토어 연결 실패',
            '계속 진행이 안될 시 앱 스토어/플레이 스토어에서 직접 검색 후 작성 바랍니다. ',
          ),
        ),
    },
    {
      marker: '#grovioGifticonUpdate',
      run: () => openOutside(AppConfig.storePage).catch(() => alert('앱스토어를 열 수 없습니다')),
    },
    { marker: '#grovioCheckContactsPermission', run: () => uploadFarmContacts(page, false) },
    { marker: '#grovioAcceptContacts', run: () => uploadFarmContacts(page, true) },
    {
      marker: '#grovioSendMessage.',
      hasArgument: true,
      run: ({ phoneNumber }) =>
        sharing.invite(
          { shareType: 'GrovioPhoneBookGganbu', phoneNumber },
          farmShareConfigs.textMessage,
          phoneNumber,
          (link) => formatInvitationMessage(UserStore.userInfo.userName ?? '', link),
        ),
    },
  ];

  return (
    <View style={styles.screen}>
      <AuthenticatedWebPage
        url={url}
        allowsInlineMediaPlayback
        commands={commands}
        events={events}
        messages={pageMessages}
        onBackKey={() => page.sendBackKey({ type: 'backPress' })}
        page={page}
        pauseAfter={pauseAfter}
        interceptMessage={markQuickLinkStale}
      />
      {nativeAds.ads}
      <EventShareSheet
        code={shareCode}
        hasCallback={false}
        onClose={() => setShareCode(undefined)}
      />
      <FarmInviteModals
        onClose={() => setModal(undefined)}
        onRewarded={() => page.sendText('addFert')}
        sharing={sharing}
        openModal={modal}
      />
      {sharing.isSharing && <FullPageLoading />}
    </View>
  );
});

const styles = StyleSheet.create({ screen: { flex: 1 } });
