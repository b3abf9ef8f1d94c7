/*
 * Shows a live broadcast in a web view and rewards the user for watching it. `usePageLoad`
 * supplies the page and its failure state, and `useLiveWatchCountdown` turns the load events into
 * the seconds left. At zero the single button claims the reward; after a successful claim the same
 * button opens the next broadcast by replacing this screen. Closing rebuilds the stack so that the
 * user lands on the Vimza page.
 */
import { CommonActions, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AdsService } from '../../ads/AdsService';
import { AdPlacement, AdProduct, AdType } from '../../ads/adConstants';
import { OfferwallAdManager } from '../../ads/OfferwallAdManager';
import { AppConfig } from '../../config/AppConfig';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import type { LiveAd } from '../../net/endpoints/ads';
import { sendIdempotent } from '../../net/idempotencyKeys';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { IconButton } from '../../ui/buttons/IconButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { KeyboardAvoider } from '../../ui/inputs/KeyboardAvoider';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { BaseWebView } from '../../ui/screens/BaseWebView';
import { DarkStatusBar } from '../../ui/screens/DarkStatusBar';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { WhiteText } from '../../ui/text/WhiteText';
import { usePageLoad } from '../../webview/usePageLoad';
import { type LiveReward, RewardPopup } from './RewardPopup';
import { useLiveWatchCountdown } from './useLiveWatchCountdown';

/**
 * Fills in whatever the backend leaves out of a reward.
 */
const defaultReward: LiveReward = { itemType: 'water', amount: 20 };

/**
 * Returns the broadcast after the given one, wrapping from the last to the first. An id that isn't
 * in the list has index -1, so the first entry is taken. An empty list gives `undefined`, because
 * 0 % 0 is `NaN` and no entry has that index.
 */
function findNextLive(lives: readonly LiveAd[], id: unknown) {
  const index = lives.findIndex((live) => String(live.id) === String(id));
  const next = lives[(index + 1) % lives.length];
  // In a list with one broadcast, wrapping leads back to the same one, which doesn't count as a
  // next. Ids are compared as strings, so `7` and `'7'` are equal.
  return next && String(next.id) !== String(id) ? next : undefined;
}

const loadFailure = ['라이브 방송 정보를 불러올 수 없어요.', '잠시 후 다시 시도해주세요.'] as const;
const showClaimFailure = (reason: string) => alert('보상 받기 실패', reason);

/** A live shopping broadcast. The broadcast's page gets no user data. */
export function VimzaScreen() {
  const { id, liveUrl, rewardStatus } = useRouteParams('VimzaScreen');
  const navigation = useNavigation();
  const { key: routeKey } = useRoute();
  // A broadcast rewarded earlier starts in the final state, where the button leads straight on to
  // the next one.
  const [isRewarded, setIsRewarded] = useState(rewardStatus === 'RECEIVED');
  const [isBusy, run] = useOneAtATime();
  const [reward, setReward] = useState<LiveReward>();
  const pageLoad = usePageLoad(liveUrl ?? '');
  const hasFailed = pageLoad.state === 'failed';
  // The countdown is enabled only while there is a reward to earn and a page to watch.
  const { isLoading, secondsLeft, events } = useLiveWatchCountdown(!isRewarded && !hasFailed);
  const hasLive = Boolean(liveUrl && id);

  /** Replaces this screen and a web page below it with the Vimza page. */
  const closeScreen = () =>
    navigation.dispatch((state) => {
      // Removes this screen by its key, since another route could have the same name.
      const routesBelow = state.routes.filter(({ key }) => key !== routeKey);
      // Prevents two web pages on top of each other. `[Home, WebviewScreen, VimzaScreen]` becomes
      // `[Home]` here, and `[Home, WebviewScreen]` once the new page is added.
      if (routesBelow.at(-1)?.name === 'WebviewScreen') routesBelow.pop();
      const url = `${AppConfig.vimzaUrl}/vimza${id ? `/${id}` : ''}`;
      const params = { url, isInitiallyLoaded: true, animationTypeForReplace: 'pop' };
      const routes = [...routesBelow, { name: 'WebviewScreen', params }];
      // The index must point at the added page. It is the last route, so its index equals the
      // number of routes below it.
      return CommonActions.reset({ ...state, routes, index: routesBelow.length } as never);
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: only on mount
  useEffect(() => {
    // Without an id or a URL there is nothing to play or to log. The user gets a dialog whose
    // button closes the screen.
    if (!hasLive) {
      alert(...loadFailure, [{ text: '확인', onPress: closeScreen }]);
      return;
    }
    // Nothing waits for the impression, so the broadcast loads independently of it. `id` is
    // certain to exist after the return above.
    OfferwallAdManager.getAdId().then(({ ifa, ifv }) =>
      AdsService.logAdImpression({
        adId: id!,
        placement: AdPlacement.VIMZA_SCREEN,
        product: AdProduct.APP,
        adType: AdType.LIVE,
        userId: UserStore.userInfo._id,
        ifa,
        ifv,
        gaid: ifa,
      }),
    );
  }, []);

  // Each failure path returns before `setIsRewarded`, so the button stays on claiming and the user
  // can try again.
  const claim = async () => {
    const { _id: userId } = UserStore.userInfo;
    if (!userId) return showClaimFailure('유저 정보를 찾을 수 없어요.\n잠시 후 다시 시도해주세요.');
    const response = await sendIdempotent(BackendApis.postAdReward, {
      userId,
      adId: id!,
      adType: 'LIVE',
      placement: 'VIMZA',
      product: 'APP',
      rewardType: 'ADS_LIVE_SHOPPING',
    });
    // No response doesn't mean a refusal: the reward may have been granted. The user is therefore
    // told that the outcome is unknown, not that the claim failed.
    if (!response) return showOutcomeUnknown('보상을 받았는지');
    if (!response.data?.success) return showClaimFailure('잠시 후 다시 시도해주세요.');
    // Later fields win, so `{ amount: 30 }` gives 30 of `water`. With no reward in the response,
    // the spread adds nothing and the default of 20 is shown.
    setReward({ ...defaultReward, ...response.data.rewards?.[0] });
    setIsRewarded(true);
  };

  // Loads the list at the time of the tap, so it reflects the broadcasts running now.
  const openNextLive = async () => {
    const response = await BackendApis.getOngoingLiveList(UserStore.userInfo._id);
    // The user may have left this screen before the response arrived.
    if (!navigation.isFocused()) return;
    // Separates a failed request from a list without another broadcast, which gets its own message
    // below.
    if (response.responseType !== 'SUCCESS') return alert(...loadFailure);
    const next = findNextLive(response.data?.content ?? [], id);
    if (!next) return alert('다음 라이브 방송이 없어요.');
    const params = { ...next, animation: 'slide_from_bottom', animationTypeForReplace: 'push' };
    // Replaces instead of pushing, so going back doesn't lead through the broadcasts already seen.
    // The new route mounts a fresh screen, with its own countdown and reward state.
    navigation.dispatch(StackActions.replace('VimzaScreen', params));
  };

  // Stands after all hooks, which have to run on every render. The dark screen serves as the
  // background for the dialog opened on mount.
  if (!hasLive) {
    return (
      <View style={styles.screen}>
        <DarkStatusBar />
      </View>
    );
  }

  const hasWatched = secondsLeft === 0;
  // An earlier reward makes watching unnecessary, but the page must still have loaded and no
  // request may be running.
  const isReady = (hasWatched || isRewarded) && !isLoading && !isBusy;
  // The order matters: once rewarded, the label stays on the next broadcast even while the page
  // loads or the list is requested. Before that, a running claim takes priority over loading, and
  // loading over the countdown.
  const label = isRewarded
    ? '다음 광고 보기'
    : isBusy
      ? '보상 받는 중...'
      : isLoading
        ? '라이브 로딩 중...'
        : hasWatched
          ? '5초 보기 완료! 보상 받기'
          : `${secondsLeft}초 보고 보상 받기`;

  return (
    <View style={[styles.screen, styles.room]}>
      <DarkStatusBar />
      <View style={styles.header}>
        <IconButton
          accessibilityLabel="뒤로가기"
          onPress={closeScreen}
          size={44}
          source="BackWhite"
        />
      </View>
      <KeyboardAvoider style={styles.page}>
        <BaseWebView
          {...pageLoad.events}
          allowsInlineMediaPlayback
          bounces={false}
          key={pageLoad.number}
          mediaPlaybackRequiresUserAction={false}
          mixedContentMode="always"
          nestedScrollEnabled
          onLoadEnd={events.onLoadEnd}
          onLoadStart={(event) => {
            // This handler replaces the one from the spread `pageLoad.events`, so that one has to
            // be called here, or `usePageLoad` would miss the start of the load.
            pageLoad.events.onLoadStart?.(event);
            // The page can change its URL without loading anything. In this case, Android may not call `onLoadEnd`.
            if (event.nativeEvent.loading) events.onLoadStart();
          }}
          renderError={() => <View />}
          showsVerticalScrollIndicator={false}
          source={{ uri: pageLoad.uri }}
        />
        {/* Blocks the page's own close button, because closing the page leaves an empty screen. */}
        <View onStartShouldSetResponder={() => true} style={styles.corner} />
        {isLoading && !hasFailed && <FullPageLoading size="large" />}
        {hasFailed && (
          <View style={StyleSheet.absoluteFill}>
            <ScreenMessage
              onRetry={() => pageLoad.open(liveUrl!)}
              text="잠시 후 다시 시도해 주세요."
              title="방송을 불러오지 못했어요"
            />
          </View>
        )}
      </KeyboardAvoider>
      <Touchable
        disabled={!isReady}
        onPress={() => run(isRewarded ? openNextLive : claim)}
        style={[styles.button, !isReady && styles.waiting]}
      >
        <WhiteText fontSize={16} fontWeight="bold" text={label} />
      </Touchable>
      {reward && <RewardPopup onClose={() => setReward(undefined)} reward={reward} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  room: { paddingBottom: 10 },
  header: { height: 56, justifyContent: 'center', paddingHorizontal: 8 },
  page: { flex: 1 },
  corner: { position: 'absolute', top: 0, right: 0, width: 40, height: 40 },
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 16,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
  waiting: { backgroundColor: ColorPalette.gray60 },
});
