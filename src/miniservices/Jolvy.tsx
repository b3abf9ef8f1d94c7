import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { AdMobAdManager } from '../ads/AdMobAdManager';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { AppConfig } from '../config/AppConfig';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { getInvitationFooterLines } from '../hosts/getInvitationFooterLines';
import { resolveServiceUrl } from '../hosts/getServiceStartUrl';
import { sendContactsToPage } from '../hosts/sendContactsToPage';
import {
  extraFieldsOf,
  type KakaoShareConfig,
  type PageShareConfig,
  payloadOf,
  type ShareRequest,
} from '../hosts/usePageSharing';
import { userInitialSetting } from '../hosts/userInitialSetting';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import { alert } from '../platform/dialogs';
import { openOutside } from '../platform/links';
import { vibrate } from '../platform/vibration';
import { UserStore } from '../stores/UserStore';
import { DarkStatusBar } from '../ui/screens/DarkStatusBar';
import type { PageMessageHandlers } from '../webview/createPageListener';
import type { PageCommand } from '../webview/pageCommands';
import { uploadContactsForPage } from './uploadContactsForPage';
import { useOnBackground } from './useOnBackground';
import { useReloadAfterPurchase } from './useReloadAfterPurchase';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'Jolvy',
  link: 'createJolvyDynamicLink',
  getPairs: extraFieldsOf,
  usageKind: 'link',
  logLocation: (shareType) => `Jolvy_${shareType}`,
};
const kakaoShare: KakaoShareConfig = {
  ...share,
  landingPage: `${AppConfig.webUrl}/jolvy`,
  getPairs: payloadOf,
  usageKind: 'kakaoLink',
  getCallbackArgs: ({ isThirdParty }) => ({ isThirdParty: String(Boolean(isThirdParty)) }),
};

const withDefaultTitle = (request: ShareRequest): ShareRequest => ({
  ...request,
  title: request.title ?? '[두뇌훈련] 주미보에서 다양한 치매예방 퍼즐을 즐겨보세요!',
});

const shareToNaverBand = (text: string, link: string) =>
  openOutside(
    `bandapp://create/post?text=${encodeURIComponent(text)}&route=${encodeURIComponent(link)}`,
  ).catch(() => alert('앱이 설치되어 있지 않습니다.'));

/** Brain training puzzles. */
export const Jolvy = observer(function Jolvy() {
  const { params, sendTo } = useRouteParams('Jolvy');
  const { page, pageNavigation, sharing, messages, confirmLeave } = useServiceHost();
  useOnBackground(() => page.send({ type: 'triggerSave' }));
  useReloadAfterPurchase(page);
  useEffect(() => {
    AdMobAdManager.initializeAdMob();
    return AdMobAdManager.cleanup;
  }, []);

  const pageMessages: PageMessageHandlers = {
    ready() {
      const { userInfo } = UserStore;
      const { phoneNumber, isVesmaTeam = false } = userInfo;
      const more = { userInfo, routeParams: params, phoneNumber, isVesmaTeam };
      page.send(userInitialSetting(more));
      page.send({ isFocused: true });
      AppLovinAdManager.initialize(page);
    },
    closeJolvy: ({ title, message }) =>
      confirmLeave(title || '확인', message || '정말 종료하시겠습니까?', [
        { text: '확인', onPress: () => pageNavigation.close() },
        { text: '취소', style: 'cancel' },
      ]),
    share: ({ data }) => sharing.share(withDefaultTitle(data), share),
    kakaoShare: ({ data }) => sharing.kakaoShare(data, kakaoShare),
    bandShare: ({ data }) => shareToNaverBand(data.text, data.link),
    navigate: messages.navigate,
    navigateReplace: messages.navigateReplace,
    allowiPhoneGesture: messages.allowiPhoneGesture,
    checkContactPermission: () => sendContactsToPage(page, 'videosAndPuzzles'),
    haptic: messages.haptic,
    showRewardedAd: messages.showRewardedAd,
    loadInterstitialAd: () => AdMobAdManager.loadInterstitial('BRAIN_TEASER'),
    showInterstitialAd: () => AdMobAdManager.showInterstitial(),
  };
  const commands: PageCommand[] = [
    { marker: '#goBack', run: () => pageNavigation.close() },
    { marker: '#navigate.', hasArgument: true, run: pageNavigation.navigate },
    { marker: '#vibrate', allowsFurtherCommands: true, run: () => vibrate() },
    {
      marker: '#shareLink.',
      hasArgument: true,
      allowsFurtherCommands: true,
      run: (request) => sharing.share(withDefaultTitle(request), share),
    },
    { marker: '#pushToItemScreen.', hasArgument: true, run: pageNavigation.push },
    {
      marker: '#sendMessage.',
      hasArgument: true,
      run: ({ phoneNumber, text, ...request }) =>
        sharing.invite(request, share, phoneNumber, (link) => [
          text,
          link,
          ...getInvitationFooterLines(UserStore.userInfo.userName, '주미보 게임즈'),
        ]),
    },
    { marker: '#uploadContacts', run: () => uploadContactsForPage(page) },
  ];

  return (
    <>
      <DarkStatusBar />
      <AuthenticatedWebPage
        url={resolveServiceUrl(AppConfig.jolvyUrl, sendTo && `/${sendTo}`.replace('//', '/'))}
        allowsInlineMediaPlayback
        commands={commands}
        mediaPlaybackRequiresUserAction={false}
        messages={pageMessages}
        onBackKey={() => page.sendBackKey({ type: 'backPress' })}
        page={page}
        pauseAfter={300}
        sessionIn="neither"
        userAgent="jolvy"
      />
    </>
  );
});
