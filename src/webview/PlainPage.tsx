import { StyleSheet, View } from 'react-native';
import type { WebViewProps } from '../platform/WebView';
import { AboveKeyboard } from '../ui/AboveKeyboard';
import { BaseWebView } from '../ui/BaseWebView';
import { PageCover } from './PageCover';
import { usePageVisit } from './usePageVisit';

interface Props extends Omit<WebViewProps, 'source' | 'renderError'> {
  address: string;
}

/** A page that asks nothing of the application. One that does not come can be tried again. */
export function PlainPage({ address, onError, ...view }: Props) {
  const visit = usePageVisit(address);
  return (
    <AboveKeyboard style={styles.page}>
      <BaseWebView
        {...view}
        {...visit.events}
        key={visit.number}
        onError={(event) => {
          visit.events.onError?.(event);
          onError?.(event);
        }}
        renderError={() => <View />}
        source={{ uri: visit.uri }}
      />
      <PageCover onRetry={() => visit.open(address)} state={visit.state} />
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
