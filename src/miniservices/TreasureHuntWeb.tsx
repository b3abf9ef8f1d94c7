/*
 * Hosts a game's web page and answers its messages with native features: position, photos,
 * contacts, sharing, ads and navigation. The URL from the route params decides which game it is
 * and, through `isGameAvailable`, whether the user gets in; until then only a loading view is
 * shown. Once the page reports `ready`, the treasure hunt and the onion game receive the user's
 * settings, and ads are prepared. Later messages go through the `pageMessages` table, and most
 * replies return through `page.send`. Leaving is reported to the backend both from the close
 * dialog and when `useOnBackground` fires.
 */
import { observer } from 'mobx-react-lite';
import { getRewardedAdProvider } from '../ads/getRewardedAdProvider';
import { LineBannerAd } from '../ads/LineBannerAd';
import { AppConfig } from '../config/AppConfig';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { takeLinkParams } from '../hosts/createInitPayload';
import { reenableResumeRefreshAfter } from '../hosts/reenableResumeRefreshAfter';
import { sendContactsToPage } from '../hosts/sendContactsToPage';
import { sendPositionToPage } from '../hosts/sendPositionToPage';
import { useAccessGuard } from '../hosts/useAccessGuard';
import { type KakaoShareConfig, type PageShareConfig, payloadOf } from '../hosts/usePageSharing';
import { userInitialSetting } from '../hosts/userInitialSetting';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import { openAppSettings } from '../platform/links';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import { haptic } from '../platform/vibration';
import { UserStore } from '../stores/UserStore';
import { hasPhoneBookConsent } from '../stores/user/phoneBook';
import { DarkStatusBar } from '../ui/screens/DarkStatusBar';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import type { PageMessageHandlers } from '../webview/createPageListener';
import type { PageCommand } from '../webview/pageCommands';
import { isGameAvailable } from './isGameAvailable';
import { uploadProof } from './uploadProof';
import { useOnBackground } from './useOnBackground';

/**
 * Shared by `share` and `sendTextMessage`, and the base of the Kakao settings below, so a change
 * here affects all of them.
 */
const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/treasureHunt`,
  screen: 'TreasureHuntWeb',
  link: 'createTreasureHuntDynamicLink',
  getPairs: payloadOf,
  usageKind: 'kakaoLink',
};
const kakaoShare: KakaoShareConfig = {
  ...share,
  // Gives each share type its own log location, for example `TreasureHunt_a` for the share type
  // `a`.
  logLocation: (shareType) => `TreasureHunt_${shareType}`,
};

/**
 * Returns separate lines and leaves joining them to the caller. The link stands on its own line
 * between blank ones. The name is read at the time of the call, so it is the current one.
 */
const writeInvitation = (link: string) => {
  const { userName } = UserStore.userInfo;
  return [
    `${userName}님이 양파게임 도전권 5개를 선물했어요!`,
    '양파 만들기 도전하고 무료 양파 1kg를 받아보세요 🔥',
    '',
    '지금 양파게임 도전하기',
    '',
    link,
    '',
    '--------',
    '',
    `${userName}님이 양파게임 초대 이벤트를 통해 발송한 안전한 메세지입니다.`,
  ];
};

/** Three games, each on its own web page: the treasure hunt, the onion game and a word game. */
export const TreasureHuntWeb = observer(function TreasureHuntWeb() {
  const { eventPageMapping, params } = useRouteParams('TreasureHuntWeb');
  const url = eventPageMapping?.redirectUrl;
  const { navigation, page, pageNavigation, sharing, messages, confirmLeave } = useServiceHost();
  // Decided from the URL alone. `isGameAvailable` reads `UserStore`, so the surrounding `observer`
  // renders again when the toggles or the user's marks change. A missing URL is judged as the
  // treasure hunt, the entry that matches everything.
  const isAdmitted = useAccessGuard({ isOpen: isGameAvailable(url) });
  // Registered before the early return because hooks must run in the same order on every render.
  // The check inside keeps users who were not admitted from being recorded as leaving a game.
  useOnBackground(() => {
    if (isAdmitted) BackendApis.THrecordLeftAt();
  });
  if (!isAdmitted) return <FullPageLoading size="large" />;
  // From here on no hook may be called, since the early return above skips this part while the
  // user isn't admitted.
  const ads = getRewardedAdProvider('WATERMELON');

  // Takes the reply type first and returns the actual handler, so one function serves three
  // messages. With `THAuthorizeResult` the page gets `{ type: 'THAuthorizeResult', data: { gpsData
  // } }`.
  const handlePositionRequest = (type: string) => () =>
    sendPositionToPage(page, (gpsData) => ({ type, data: { gpsData } }));

  const pageMessages: PageMessageHandlers = {
    ready() {
      // The word game gets neither settings nor prepared ads. A missing URL doesn't match and
      // continues below.
      if (url?.includes('/frundle')) return;
      const { phoneNumber } = UserStore.userInfo;
      const { data } = userInitialSetting({ routeParams: takeLinkParams(params) });
      // The same data goes out under two types, and only this first one carries the phone number.
      page.send({ type: 'THuserInitialSetting', data: { ...data, phoneNumber } });
      page.send({ type: 'userInitialSetting', data });
      ads.prepare(page);
    },
    close: () =>
      confirmLeave('정말 종료하시겠어요?', '', [
        { text: '취소' },
        {
          text: '종료',
          // Both steps wait for the confirmation; cancelling records nothing and keeps the page
          // open.
          onPress() {
            BackendApis.THrecordLeftAt();
            pageNavigation.close();
          },
        },
      ]),
    // The target screen receives the page's payload under the key `payload`, unlike with the
    // `#navigate.` command below, which passes it as the params themselves.
    navigate: ({ data: { screen, payload } }) => navigation.navigate(screen, { payload }),
    openUrl: messages.externalBrowser,

    share: ({ data }) => sharing.share(data, share),
    kakaoShare: ({ data }) => sharing.kakaoShare(data, kakaoShare),
    // Uses the Kakao settings, but only copies the text and link, without opening the share sheet.
    copyAndGenerateLink: ({ data }) => sharing.copy(data, kakaoShare),
    // `message` is optional; without it the phone number is undefined. `writeInvitation` is passed
    // as a function because the text needs the link as its argument.
    sendTextMessage: ({ data }) =>
      sharing.invite(data, share, data.message?.phoneNumber, writeInvitation),

    findTreasure: handlePositionRequest('treasureHuntGPSData'),
    // The page spells "treasure" like this.
    launchGPS: handlePositionRequest('treadureHuntLaunchGPSUpdate'),
    requestAuthorization: handlePositionRequest('THAuthorizeResult'),
    // Cancelling leaves the game, whereas confirming opens the app settings and keeps the game on
    // the stack for the user's return.
    navigateToSettings: () =>
      alert('권한 허용', '위치 정보 권한을 허용해주세요', [
        { text: '취소', onPress: () => pageNavigation.close() },
        { text: '확인', onPress: () => void openAppSettings() },
      ]),
    uploadImage: () => uploadProof(page),
    async requestContactPermissionOnly() {
      const currentPermission = await reenableResumeRefreshAfter(
        PermissionsUtils.contactPermissionCheckOnly(),
      );
      // Reports "granted" only if the user has also agreed to share the phone book. After "granted", the page may
      // request the contacts without a tap.
      const lacksConsent =
        currentPermission === 'granted' && !(await hasPhoneBookConsent('treasureHunt'));
      // Permission granted without consent is reported as `denied`. Any other status passes
      // through unchanged, and consent isn't even looked up for it.
      const permissionResult = lacksConsent ? 'denied' : currentPermission;
      page.send({ type: 'contactPermissionOnlyResult', data: { permissionResult } });
    },
    checkContactPermission: () => sendContactsToPage(page, 'treasureHunt', true),

    // `hapticType` sits on the message itself, not under `data` as in most other messages. If it
    // is missing, `soft` is used.
    haptic: ({ hapticType }) => haptic(hapticType ?? 'soft'),
    allowiPhoneGesture: messages.allowiPhoneGesture,
    showRewardedAd: ({ data }) => ads.show(data),
  };
  const commands: PageCommand[] = [
    {
      marker: '#navigate.',
      hasArgument: true,
      // Hands over `payload` directly as the route params.
      run: ({ screen, payload }) => navigation.navigate(screen, payload),
    },
  ];

  return (
    <>
      <DarkStatusBar />
      <AuthenticatedWebPage
        url={url}
        allowsInlineMediaPlayback
        commands={commands}
        mediaPlaybackRequiresUserAction={false}
        messages={pageMessages}
        onBackKey={() => page.sendBackKey({ type: 'backPressTH' })}
        page={page}
        pauseAfter={300}
        userAgent="treasureHuntWeb"
      />
      <LineBannerAd placement="treasureHunterBottom" />
    </>
  );
});
