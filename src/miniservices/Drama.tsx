import { observer } from 'mobx-react-lite';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { AppConfig } from '../config/AppConfig';
import { sdkKeys } from '../config/sdkKeys';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { createInitPayload, takeLinkParams } from '../hosts/createInitPayload';
import { getServiceStartUrl } from '../hosts/getServiceStartUrl';
import {
  extraFieldsOf,
  type KakaoShareConfig,
  type PageShareConfig,
  payloadOf,
} from '../hosts/usePageSharing';
import { useServiceHost } from '../hosts/useServiceHost';
import { useRouteParams } from '../navigation/useRouteParams';
import type { LinkParams } from '../net/records/LinkParams';
import { vibrate } from '../platform/vibration';
import { UserStore } from '../stores/UserStore';
import type { PageMessageHandlers } from '../webview/createPageListener';
import type { PageCommand } from '../webview/pageCommands';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'drama',
  link: 'createShortsDynamicLink',
  getPairs: extraFieldsOf,
  usageKind: 'link',
  logLocation: () => 'shareDrama',
};
const kakaoShare: KakaoShareConfig = {
  ...share,
  getPairs: payloadOf,
  usageKind: 'kakaoLink',
  logLocation: undefined,
  getTemplateId: ({ templateId = '' }, isAttributionLink) =>
    isAttributionLink ? sdkKeys.kakaoDramaMessage : templateId,
};

const openersWithParams = ['ContentsTabScreen', 'grovio'];

/** Keeps only the query string of `redirectUrl`, so that no other website can open here. */
function dramaUrlOf(redirectUrl = '') {
  const [, query = ''] = redirectUrl.split('#')[0]!.split('?');
  return query ? `${AppConfig.dramaUrl}/?${query}` : getServiceStartUrl(AppConfig.dramaUrl);
}

export const Drama = observer(function Drama() {
  const params = useRouteParams('Drama');
  const { eventPageMapping, isFrom, didLogin } = params;
  const { navigation, page, pageNavigation, sharing, messages } = useServiceHost();

  const pageMessages: PageMessageHandlers = {
    ready() {
      const linked = takeLinkParams(params as LinkParams);
      const data = {
        ...createInitPayload(),
        needsLogin: UserStore.userInfo.needsLogin,
        routeParams: openersWithParams.includes(isFrom ?? '') ? params : linked,
        didLogin,
      };
      page.send({ type: 'initWeb', data });
      AppLovinAdManager.initialize(page);
    },
    goBack: () => pageNavigation.close(),
    pop: ({ data }) => pageNavigation.close(data?.number || 1),
    push: ({ data }) => pageNavigation.push(data),
    replace: ({ data }) => pageNavigation.replace(data),
    share: ({ data }) => sharing.share(data, share),
    kakaoShare: ({ data }) => sharing.kakaoShare(data, kakaoShare),
    needsLogin: ({ data: { origin, loginImage } }) =>
      navigation.navigate('MainBMyInfoScreen', { origin, loginImage }),
    showAppLovinAd({ data: { adType, placement, dramaData } }) {
      const customData = dramaData === '{}' ? undefined : dramaData;
      AppLovinAdManager.showAd(adType, placement, customData);
    },
    navigate: messages.navigate,
    navigateReplace: messages.navigateReplace,
    allowiPhoneGesture: messages.allowiPhoneGesture,
    externalBrowser: messages.externalBrowser,
  };
  const commands: PageCommand[] = [
    { marker: '#goBack', run: () => pageNavigation.close() },
    {
      marker: '#closeGame',
      allowsFurtherCommands: true,
      run: () => pageNavigation.replace({ screen: 'MainBottomTabNavigator' }),
    },
    { marker: '#vibrate', allowsFurtherCommands: true, run: () => vibrate() },
    {
      marker: '#shareLink.',
      hasArgument: true,
      allowsFurtherCommands: true,
      run: (request) => sharing.share(request, share),
    },
    {
      marker: '#shareKakao.',
      hasArgument: true,
      allowsFurtherCommands: true,
      run: (request) => sharing.kakaoShare(request, kakaoShare),
    },
    { marker: '#navigate.', hasArgument: true, run: pageNavigation.navigate },
  ];

  return (
    <AuthenticatedWebPage
      url={dramaUrlOf(eventPageMapping?.redirectUrl)}
      allowsInlineMediaPlayback
      commands={commands}
      mediaPlaybackRequiresUserAction={false}
      messages={pageMessages}
      onBackKey={() => page.sendBackKey({ type: 'backPress' })}
      page={page}
      pauseAfter={300}
      sessionIn="url"
      userAgent="drama"
    />
  );
});
