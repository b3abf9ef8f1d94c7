import { StyleSheet, View } from 'react-native';
import type { WebViewProps } from '../platform/WebView';
import { KeyboardAvoider } from '../ui/inputs/KeyboardAvoider';
import { BaseWebView } from '../ui/screens/BaseWebView';
import { PageLoadOverlay } from './PageLoadOverlay';
import { usePageLoad } from './usePageLoad';

interface Props extends Omit<WebViewProps, 'source' | 'renderError'> {
  url: string;
}

/** Shows a web page that has no access to the app's functions. */
export function PlainPage({ url, onError, ...view }: Props) {
  const pageLoad = usePageLoad(url);
  return (
    <KeyboardAvoider style={styles.page}>
      <BaseWebView
        {...view}
        {...pageLoad.events}
        key={pageLoad.number}
        onError={(event) => {
          pageLoad.events.onError?.(event);
          onError?.(event);
        }}
        renderError={() => <View />}
        source={{ uri: pageLoad.uri }}
      />
      <PageLoadOverlay onRetry={() => pageLoad.open(url)} state={pageLoad.state} />
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
