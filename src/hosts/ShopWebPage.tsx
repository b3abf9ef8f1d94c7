import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { compareShallow, reaction } from 'mobx';
import { useCallback, useEffect, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';
import type { WebviewScreenParams } from '../navigation/WebviewScreenParams';
import { onAppStateChange } from '../platform/appState';
import { AuthStore } from '../stores/AuthStore';
import { useSetJourneyBlock } from '../stores/item/useSetJourneyBlock';
import { UserStore } from '../stores/UserStore';
import { BridgedPage } from '../webview/BridgedPage';
import type { PageMessageHandlers } from '../webview/createPageListener';
import { DEFAULT_INJECTED_JAVASCRIPT } from '../webview/pageScripts';
import { useWebPage } from '../webview/useWebPage';
import { BottomSheetModal } from './BottomSheetModal';
import { useDefaultBridge } from './bridge/useDefaultBridge';
import { buildShopPageUrl } from './buildShopPageUrl';
import { handleShouldStartLoadWithRequest } from './handleShouldStartLoadWithRequest';
import { useShopPageMessageHandlers } from './useShopPageMessageHandlers';

interface Props {
  params: WebviewScreenParams;
  /** Params that aren't added to the page's URL. */
  withheldParams?: string[];
  /** These handlers replace the default handlers for the same messages. */
  customMessages?: PageMessageHandlers;
}

/** Vertical swipes belong to the page, not to the surrounding screens. */
const verticalMoves = PanResponder.create({
  onMoveShouldSetPanResponderCapture: (_event, { dx, dy }) => Math.abs(dx) < Math.abs(dy),
}).panHandlers;

/** Shows a web page, for example of the shop's website. */
export function ShopWebPage({ params, withheldParams = [], customMessages }: Props) {
  const { isFullScreen, enteringComponent, enableHttpsRedirect = false } = params;
  const navigation = useNavigation();
  const page = useWebPage();
  const [previewUrl, setPreviewUrl] = useState<string>();
  const screenMessages = useShopPageMessageHandlers(page, setPreviewUrl, customMessages);
  const listener = useDefaultBridge(page, screenMessages);
  const pageUrl = buildShopPageUrl(params, withheldParams);
  const shouldLoad = ({ url }: { url: string }) =>
    handleShouldStartLoadWithRequest(url, enableHttpsRedirect, pageUrl);

  useEffect(
    () =>
      reaction(
        () => ({ token: AuthStore.token, userId: UserStore.userInfo._id }),
        (data) => {
          if (data.token) page.send({ type: 'updateUserCredentials', data });
        },
        { equals: compareShallow, fireImmediately: true },
      ),
    [page],
  );

  useEffect(
    () =>
      onAppStateChange((appState) => {
        const { isBackgroundForNecessaryUtils } = UserStore;
        const data = { appState, isBackgroundForNecessaryUtils };
        page.sendToAnyPage({ type: 'appStateChange', data });
      }),
    [page],
  );

  useSetJourneyBlock(enteringComponent || undefined);
  // The floating coupon button reads this URL, because it has to be hidden on some pages.
  useFocusEffect(
    useCallback(() => {
      UserStore.setCurrentWebViewScreenUrl(page.url);
      return () => UserStore.setCurrentWebViewScreenUrl('');
    }, [page]),
  );

  return (
    <View style={styles.screen} {...(isFullScreen && verticalMoves)}>
      <BridgedPage
        {...listener}
        url={pageUrl}
        allowsBackForwardNavigationGestures
        cacheEnabled={false}
        injectedJavaScript={DEFAULT_INJECTED_JAVASCRIPT}
        isVisibleWhileLoading={params.isInitiallyLoadedForPMF}
        onNavigationStateChange={({ url, canGoBack }) => {
          if (navigation.isFocused()) UserStore.setCurrentWebViewScreenUrl(url);
          navigation.setOptions({ gestureEnabled: !canGoBack });
        }}
        onShouldStartLoadWithRequest={shouldLoad}
        page={page}
        showsVerticalScrollIndicator={!isFullScreen}
      />
      {!isFullScreen && (
        <BottomSheetModal
          url={previewUrl}
          shouldLoad={shouldLoad}
          onClose={() => setPreviewUrl(undefined)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
