/*
 * Starts the games SDK if necessary, has it show its catalog, and leaves the screen once the user
 * comes back. One effect does the opening, on mount and after each retry, and a second one watches
 * the app state. They are linked by `hasOpenedCatalog`, so a return to the app before the catalog
 * was shown doesn't close the screen.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { useRouteParams } from '../navigation/useRouteParams';
import { currentAppState, onAppStateChange } from '../platform/appState';
import { pause } from '../platform/pause';
import { ColorPalette } from '../ui/ColorPalette';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenMessage } from '../ui/screens/ScreenMessage';
import { BlackText } from '../ui/text/BlackText';
import { AdjoeSDK } from './AdjoeSDK';

/** The pause after `initialize`, because the provider's offers aren't available right away. */
const settlingMs = 1000;

/** Opens the provider's list of games on top of the app, and closes when the user returns to the app. */
export function PlaytimeWebScreen() {
  // Separates the user's ID from the rest, which later overrides the default source. The fallback
  // lets the screen open without any params.
  const { userId, ...given } = useRouteParams('PlaytimeWebScreen').params ?? {};
  const close = useCloseScreen();
  const [retryCount, setRetryCount] = useState(0);
  const [failure, setFailure] = useState<string>();
  // React calls the function once for the initial state. The value only selects the waiting text;
  // the effect asks the SDK again.
  const [isReady, setIsReady] = useState(AdjoeSDK.isSDKInitialized);
  const hasOpenedCatalog = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs again only when the user retries
  useEffect(() => {
    // Each run gets its own object, so the cleanup cancels just that run. Its late results can
    // then neither show an error nor open the catalog.
    const effectState = { isCancelled: false };
    // The route's values win: with `placement: 'farm'`, the source has that placement and keeps
    // the default `uaChannel`.
    const source = { placement: 'selmu_mission', uaChannel: 'grovio_selmu', ...given };
    const fail = (text: string) => {
      if (!effectState.isCancelled) setFailure(text);
    };
    const open = async () => {
      if (!userId) return fail('로그인 후 다시 실행해주세요.');
      // Once the SDK is initialized, a retry skips both the start and the pause, and goes straight
      // to the catalog.
      if (!AdjoeSDK.isSDKInitialized()) {
        const { adjoeAndroidSdkHash } = AppConfig;
        if (!adjoeAndroidSdkHash) return fail('SDK Hash가 설정되지 않았습니다.');
        try {
          await AdjoeSDK.initialize(adjoeAndroidSdkHash, { userId, playtimeParams: source });
        } catch {
          return fail('SDK 초기화에 실패했습니다.');
        }
        await pause(settlingMs);
      }
      // The user may have left during the awaits above. Without this check, the catalog would open
      // over another screen.
      if (effectState.isCancelled) return;
      setIsReady(true);
      try {
        await AdjoeSDK.showCatalog(source);
        hasOpenedCatalog.current = true;
      } catch {
        fail('Playtime 카탈로그를 표시할 수 없습니다.');
      }
    };
    open();
    return () => {
      effectState.isCancelled = true;
    };
  }, [retryCount]);

  useEffect(() => {
    let previousState = currentAppState();
    return onAppStateChange((state) => {
      // Closes only on a change into `active`: from `background` to `active` it does, but a
      // repeated `active` doesn't.
      if (previousState !== 'active' && state === 'active' && hasOpenedCatalog.current) close();
      previousState = state;
    });
  }, [close]);

  const retry = () => {
    setFailure(undefined);
    hasOpenedCatalog.current = false;
    // The changed count is what makes the opening effect run again. Clearing the failure alone
    // would only bring back the waiting text.
    setRetryCount(retryCount + 1);
  };

  return (
    <View style={styles.screen}>
      <BasicHeader border title="게임 플레이" />
      {failure ? (
        <ScreenMessage onRetry={retry} text={failure} title="게임을 열지 못했어요" />
      ) : (
        <View style={styles.center}>
          <BlackText
            lineHeight={22}
            style={styles.text}
            text={
              isReady
                ? 'Playtime 카탈로그를 준비하는 중입니다. 잠시만 기다려주세요'
                : 'SDK를 초기화하는 중입니다. 잠시만 기다려주세요'
            }
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { textAlign: 'center' },
});
