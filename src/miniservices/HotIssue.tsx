import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BackendApis } from '../net/BackendApis';
import { alert } from '../platform/dialogs';
import type { WebViewHandle, WebViewNavigation } from '../platform/WebView';
import { IconButton } from '../ui/buttons/IconButton';
import { ColorPalette } from '../ui/ColorPalette';
import { Heading } from '../ui/text/Heading';
import { PlainPage } from '../webview/PlainPage';

const log = (action: string, description: string) =>
  BackendApis.recordShotGunEventLog('hotIssue', action, description);

/** Removes the site's banners, ads and footer, and sends each click to the app. */
const cleanupScript = `(() => {
  // Runs only once per page. Android repeats the script when only the URL's fragment changes.
  if (window.isCleaned) return;
  window.isCleaned = true;
  const parts = ['banner-bg', 'top-banner', 'trc_related_container', 'naver-outer', 'footer'];
  setTimeout(() => {
    for (const part of parts)
      for (const element of [...document.getElementsByClassName(part)]) element.remove();
  }, 500);
  document.addEventListener('click', ({ target }) => {
    const { tagName, className } = target;
    window.ReactNativeWebView.postMessage(JSON.stringify({ tagName, classNames: String(className) }));
  }, true);
})(); true;`;

/** Trending topics on an external site, which gets no user data. */
export function HotIssue() {
  const navigation = useAppNavigation();
  const view = useRef<WebViewHandle>(null);
  const currentPage = useRef<Partial<WebViewNavigation>>({});
  const [title, setTitle] = useState<string>();

  useEffect(() => {
    BackendApis.getHotIssueContents().then((response) => setTitle(response?.data?.topBannerText));
    log('entry', 'Entry Screen');
    return () => void log('out', 'Out Screen');
  }, []);

  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <IconButton
          accessibilityLabel="뒤로가기"
          iconSize={20}
          onPress={() =>
            view.current && currentPage.current.canGoBack
              ? view.current.goBack()
              : navigation.goBack()
          }
          size={35}
          source="Back"
          style={styles.back}
        />
        <Heading text={title || '지금 뜨고 있는 핫이슈!'} />
      </View>
      <PlainPage
        url={AppConfig.trendsUrl}
        injectedJavaScript={cleanupScript}
        onError={() => alert('', '네트워크 연결이 원활하지 않아요. 다시 시도해주세요.')}
        onMessage={() => log('click', `click-${currentPage.current.title ?? ''}`)}
        onNavigationStateChange={(navigated) => {
          currentPage.current = navigated;
        }}
        ref={view}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  header: { height: 46, alignItems: 'center', justifyContent: 'center' },
  back: {
    position: 'absolute',
    left: 12,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.22)',
  },
});
