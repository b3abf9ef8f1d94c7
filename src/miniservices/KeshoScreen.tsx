/*
 * Hosts the Kesho web page for admitted users, and shows a loader in its place until the guard
 * lets the user in. Requests from the page arrive as messages in `pageMessages` or as URL markers
 * in `commands`, and answers go back through `page.send`. Three of the messages open a leave
 * dialog, and these dialogs share one close button.
 */
import { observer } from 'mobx-react-lite';
import { getRewardedAdProvider } from '../ads/getRewardedAdProvider';
import { LineBannerAd } from '../ads/LineBannerAd';
import { AppConfig } from '../config/AppConfig';
import { sdkKeys } from '../config/sdkKeys';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { getInvitationFooterLines } from '../hosts/getInvitationFooterLines';
import { getServiceStartUrl } from '../hosts/getServiceStartUrl';
import { sendContactsToPage } from '../hosts/sendContactsToPage';
import { useAccessGuard } from '../hosts/useAccessGuard';
import { type KakaoShareConfig, type PageShareConfig, payloadOf } from '../hosts/usePageSharing';
import { userInitialSetting } from '../hosts/userInitialSetting';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { KeshoBackendApis } from '../net/miniServiceBackends';
import { haptic, vibrate } from '../platform/vibration';
import { AB } from '../stores/experiments/legacyAB';
import { UserStore } from '../stores/UserStore';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import type { PageMessageHandlers } from '../webview/createPageListener';
import type { PageCommand } from '../webview/pageCommands';
import { useOnBackground } from './useOnBackground';

const share: PageShareConfig = {
  landingPage: `${AppConfig.keshoUrl}/`,
  screen: 'KeshoScreen',
  link: 'createKeshoDynamicLink',
  isShortForAll: true,
  getPairs: payloadOf,
  usageKind: 'kakaoLink',
  logLocation: (shareType) => `Kesho_${shareType}`,
};
const kakaoShare: KakaoShareConfig = {
  ...share,
  isShortForAll: false,
  // An attribution link picks the `attributionLink` template, and any other link picks
  // `shortLink`.
  getTemplateId: (_request, isAttributionLink) =>
    sdkKeys.kakaoMartMessage[isAttributionLink ? 'attributionLink' : 'shortLink'],
};
/**
 * Differs from `share` only in where the link lands: on the general web URL instead of the Kesho
 * one. The override must follow the spread to take effect.
 */
const invitation: PageShareConfig = { ...share, landingPage: `${AppConfig.webUrl}/` };

const writeInvitation = (link: string) => {
  const { userName } = UserStore.userInfo;
  return [
    `${userName}님이 주미보 케쇼로 초대했어요!`,
    '재밌는 마트 운영하고 무료 기프티콘을 받아보세요!',
    `${userName}님과 같이 운영하면 기프티콘을 더 빨리 받을 수 있어요.`,
    '',
    '지금 케쇼로 기프티콘 무료로 받기',
    link,
    ...getInvitationFooterLines(userName, '케쇼'),
  ];
};

/** Only staff and a test group can open Kesho. */
function isMartOpen() {
  const { _id, isVesmaTeam } = UserStore.userInfo;
  // A user outside the staff needs both a toggle with `isKeshoOn` and group `b` for that toggle's
  // `abRatio`. While the toggles are empty, `find` gives `undefined` and the check fails without
  // calling `AB`.
  const toggle = UserStore.toggles.find(({ isKeshoOn }) => isKeshoOn);
  return isVesmaTeam || (toggle !== undefined && AB(_id, 'kesho0713', toggle.abRatio) === 'b');
}

/** A game in which users run a market. */
export const KeshoScreen = observer(function KeshoScreen() {
  const { params } = useRouteParams('KeshoScreen');
  const { navigation, page, pageNavigation, sharing, messages, confirmLeave } = useServiceHost();
  // `isMartOpen` is evaluated again on each render, so toggles that load after the screen has
  // opened can still admit the user.
  const isAdmitted = useAccessGuard({ isOpen: isMartOpen() });
  // Must stay above the early return below, because hooks have to run in the same order on each
  // render. The check inside keeps users who weren't admitted from being recorded.
  useOnBackground(() => {
    if (isAdmitted) KeshoBackendApis.recordLeftAt();
  });
  if (!isAdmitted) return <FullPageLoading size="large" />;
  const ads = getRewardedAdProvider('KESHO');

  const closeButton = {
    text: '종료',
    // The departure is recorded before closing, and the request isn't awaited, so a slow network
    // doesn't hold up the close.
    onPress() {
      KeshoBackendApis.recordLeftAt();
      pageNavigation.close();
    },
  };
  const pageMessages: PageMessageHandlers = {
    ready() {
      page.send(userInitialSetting({ routeParams: params }));
      ads.prepare(page);
    },
    // The refill button keeps the screen open and tells the page to show the empty shelf. In the
    // low stock dialog below, the button with the same text has no handler, so the page gets no
    // message.
    askRefillAndClose: () =>
      confirmLeave('재고가 없는 진열대가 있어요', '진열대 재고를 채우고 종료하시겠어요?', [
        closeButton,
        { text: '채우기', onPress: () => page.send({ type: 'openEmptyShelf' }) },
      ]),
    alertLowStockClose: () =>
      confirmLeave('남은 재고가 얼마 없어요!', '재고를 채우고 종료하시겠어요?', [
        closeButton,
        { text: '채우기' },
      ]),
    close: () =>
      confirmLeave('케쇼 종료', '정말 케쇼를 종료하시겠습니까?', [{ text: '취소' }, closeButton]),
    // The vibration follows the awaited share, so it doesn't happen if sharing rejects.
    async share({ data }) {
      await sharing.share(data, share);
      vibrate();
    },
    kakaoShare: ({ data }) => sharing.kakaoShare(data, kakaoShare),
    sendTextMessage: ({ data }) =>
      sharing.invite(data, invitation, data.message?.phoneNumber, writeInvitation),
    navigate: ({ data: { screen, payload } }) => navigation.navigate(screen, { payload }),
    openUrl: messages.externalBrowser,
    haptic: () => haptic('soft'),
    checkContactPermission: () => sendContactsToPage(page, 'kesho'),
    allowiPhoneGesture: messages.allowiPhoneGesture,
    showRewardedAd: ({ data }) => ads.show(data),
  };
  const commands: PageCommand[] = [
    {
      marker: '#navigate.',
      hasArgument: true,
      // The payload becomes the route params themselves here, whereas the `navigate` message above
      // wraps it as `{ payload }`.
      run: ({ screen, payload }) => navigation.navigate(screen, payload),
    },
  ];

  return (
    <>
      <AuthenticatedWebPage
        url={getServiceStartUrl(AppConfig.keshoUrl)}
        allowsInlineMediaPlayback
        commands={commands}
        mediaPlaybackRequiresUserAction={false}
        messages={pageMessages}
        onBackKey={() => page.sendBackKey({ type: 'backPress' })}
        page={page}
        pauseAfter={300}
        userAgent="kesho"
      />
      <LineBannerAd placement="keshoBottom" />
    </>
  );
});
