/*
 * Shows a web page and covers it with a loading indicator or an error message, depending on the
 * state that `usePageLoad` keeps. The web view's events feed that hook, and the hook in turn
 * supplies the address and the key with which the web view is rendered.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { WebViewProps } from '../../platform/WebView';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { BaseWebView } from '../../ui/screens/BaseWebView';
import { BlackText } from '../../ui/text/BlackText';
import { WhiteText } from '../../ui/text/WhiteText';
import { usePageLoad } from '../usePageLoad';

interface Props
  extends Pick<
    WebViewProps,
    'injectedJavaScript' | 'userAgent' | 'onMessage' | 'onNavigationStateChange' | 'ref'
  > {
  url: string;
  /** The lowest HTTP status that counts as an error. */
  minErrorStatus?: number;
  /** Whether the user can retry after an error. */
  canRetry?: boolean;
  /** Hides the loading and error states. */
  isHidden?: boolean;
}

/**
 * `pageLoad.events` is spread after `view`, so the hook's handler wins if both have the same name.
 * A new `pageLoad.number` changes the key and makes React create a fresh web view. The empty
 * `renderError` keeps the built-in error page from showing in place of the message here.
 */
export function SheetWebView({
  url,
  minErrorStatus,
  canRetry = false,
  isHidden = false,
  ...view
}: Props) {
  // An undefined `minErrorStatus` leaves the choice of threshold to the hook.
  const pageLoad = usePageLoad(url, minErrorStatus);
  return (
    <View style={styles.page}>
      <BaseWebView
        {...view}
        {...pageLoad.events}
        key={pageLoad.number}
        mediaPlaybackRequiresUserAction={false}
        mixedContentMode="always"
        nestedScrollEnabled
        renderError={() => <View />}
        source={{ uri: pageLoad.uri }}
        textZoom={100}
      />
      {!isHidden && pageLoad.state === 'loading' && (
        <View style={styles.cover}>
          <ActivityIndicator color={ColorPalette.red} size="large" />
          <BlackText text="로딩 중..." />
        </View>
      )}
      {!isHidden && pageLoad.state === 'failed' && (
        <View style={styles.cover}>
          <BlackText fontSize={18} fontWeight="bold" text="연결 오류" />
          <BlackText
            color={ColorPalette.gray60}
            text="네트워크 연결을 확인하고 다시 시도해주세요."
          />
          {canRetry && (
            <Touchable onPress={pageLoad.reopen} style={styles.retry}>
              <WhiteText fontSize={16} fontWeight="bold" text="다시 시도" />
            </Touchable>
          )}
        </View>
      )}
    </View>
  );
}

/**
 * The cover lies over the web view rather than replacing it, so the page stays mounted and can go
 * on loading underneath.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    backgroundColor: ColorPalette.white,
  },
  retry: {
    minHeight: 48,
    justifyContent: 'center',
    marginTop: 8,
    paddingHorizontal: 24,
    borderRadius: 12,
    backgroundColor: ColorPalette.red,
  },
});
