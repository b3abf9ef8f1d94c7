/*
 * Hosts the short video page with the app's own back button, or shows a notice if the `shorts`
 * toggle is off. The page asks for sharing, purchases and contacts through URL markers in
 * `commands`, and uses messages for its start and for ads. In the other direction, the app pushes
 * focus changes, new dynamic links and reloads after purchases.
 */
import { useFocusEffect } from '@react-navigation/native';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppLovinAdManager } from '../ads/AppLovinAdManager';
import { AppConfig } from '../config/AppConfig';
import { AuthenticatedWebPage } from '../hosts/AuthenticatedWebPage';
import { createInitPayload } from '../hosts/createInitPayload';
import { getInvitationFooterLines } from '../hosts/getInvitationFooterLines';
import { getServiceStartUrl } from '../hosts/getServiceStartUrl';
import { extraFieldsOf, type PageShareConfig, type ShareRequest } from '../hosts/usePageSharing';
import { useServiceHost } from '../hosts/useServiceHost';
import { vibrate } from '../platform/vibration';
import { hasToggle } from '../stores/experiments/hasToggle';
import { UserStore } from '../stores/UserStore';
import { IconButton } from '../ui/buttons/IconButton';
import { DarkStatusBar } from '../ui/screens/DarkStatusBar';
import { ScreenMessage } from '../ui/screens/ScreenMessage';
import type { PageMessageHandlers } from '../webview/createPageListener';
import type { PageCommand } from '../webview/pageCommands';
import { uploadContactsForPage } from './uploadContactsForPage';
import { useReloadAfterPurchase } from './useReloadAfterPurchase';

const share: PageShareConfig = {
  landingPage: `${AppConfig.webUrl}/`,
  screen: 'Shorts',
  link: 'createShortsDynamicLink',
  getPairs: extraFieldsOf,
  usageKind: 'kakaoLink',
  logLocation: () => 'shareVideo',
};
/**
 * Fills in only what is missing: a request with just a title keeps it and gets the share type
 * `shareVideo`. The spread comes first, so that the defaults aren't overwritten by `undefined`.
 */
const withDefaultTitle = (request: Partial<ShareRequest>): ShareRequest => ({
  ...request,
  shareType: request.shareType ?? 'shareVideo',
  title: request.title ?? '[주미보 비디오] 재밌는 영상 보고 돈도 벌어요.',
});

const Videos = observer(function Videos() {
  const { navigation, page, pageNavigation, sharing, messages } = useServiceHost();

  // The callback has to stay the same between renders. Otherwise the effect would run again on
  // each render, and the page would get a false loss of focus each time.
  useFocusEffect(
    useCallback(() => {
      UserStore.setShortsClicked(true);
      page.send({ isFocused: true });
      // Runs when the screen loses focus and also when it unmounts, so the flag in the store
      // doesn't stay on after the user leaves.
      return () => {
        UserStore.setShortsClicked(false);
        page.send({ isFocused: false });
      };
    }, [page]),
  );
  // A MobX reaction ignores the value present when it is set up and reports only later changes, so
  // `ready` sends the current link itself. The returned disposer ends the reaction on unmount.
  useEffect(
    () =>
      reaction(
        () => UserStore.shortsDynamicLink,
        (data) => data && page.send({ type: 'dynamicLink', data }),
      ),
    [page],
  );

  useReloadAfterPurchase(page);

  const pageMessages: PageMessageHandlers = {
    ready() {
      page.send({ type: 'initWeb', data: createInitPayload() });
      // The focus effect already ran when the screen opened, before the page reported that it was
      // ready, so the state is sent again.
      page.send({ isFocused: true });
      const { shortsDynamicLink } = UserStore;
      if (shortsDynamicLink) page.send({ type: 'dynamicLink', data: shortsDynamicLink });
      AppLovinAdManager.initialize(page);
    },
    showRewardedAd: messages.showRewardedAd,
    // Ignored, because the app shows its own back button on this screen.
    goBack: () => {},
  };
  const commands: PageCommand[] = [
    {
      marker: '#closeShorts',
      // Replaces this screen with the main tabs, whereas the back button below calls `close`.
      run: () => pageNavigation.replace({ screen: 'MainBottomTabNavigator' }),
    },
    { marker: '#vibrate', allowsFurtherCommands: true, run: () => vibrate() },
    {
      marker: '#shareLink.',
      hasArgument: true,
      allowsFurtherCommands: true,
      run: (request) => sharing.share(withDefaultTitle(request), share),
    },
    {
      marker: '#purchase.',
      hasArgument: true,
      // The whole argument of the marker travels on as `screenInfo`.
      run: (screenInfo) => navigation.navigate('ShortsPurchaseScreen', { screenInfo }),
    },
    {
      marker: '#sendMessage.',
      hasArgument: true,
      // Takes the phone number and the text out of the argument, so that only the remaining fields
      // form the share request. The message can't be written until the link exists, which is why
      // its lines come from a callback: the text, the link, then the footer.
      run: ({ phoneNumber, text, ...request }) =>
        sharing.invite(withDefaultTitle(request), share, phoneNumber, (link) => [
          text,
          link,
          ...getInvitationFooterLines(UserStore.userInfo.userName, '주미보 비디오'),
        ]),
    },
    { marker: '#uploadContacts', run: () => uploadContactsForPage(page) },
  ];

  return (
    <View style={styles.screen}>
      <DarkStatusBar />
      <AuthenticatedWebPage
        url={getServiceStartUrl(AppConfig.shortsUrl)}
        allowsInlineMediaPlayback
        commands={commands}
        mediaPlaybackRequiresUserAction={false}
        messages={pageMessages}
        page={page}
        pauseAfter={300}
        sessionIn="url"
        userAgent="shorts"
        backButton={null}
      />
      <IconButton
        accessibilityLabel="뒤로가기"
        onPress={() => pageNavigation.close()}
        size={50}
        source="Back"
        style={styles.back}
      />
    </View>
  );
});

/** Short videos. */
export const ShortsScreen = observer(function ShortsScreen() {
  // `Videos` is a separate component, so its effects and messages start only while the toggle is
  // on.
  if (hasToggle('shorts')) return <Videos />;
  return <ScreenMessage text="잠시 후 다시 찾아주세요." title="지금은 비디오를 볼 수 없어요" />;
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  back: { position: 'absolute', top: 12, left: 12, backgroundColor: 'white' },
});
