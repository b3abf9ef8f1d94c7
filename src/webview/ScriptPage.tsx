import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WebViewProps } from '../platform/WebView';
import { ListStateView } from '../ui/lists/ListStateView';
import { BaseWebView } from '../ui/screens/BaseWebView';

/** The page sends this message if the script fails to load. */
export const scriptFailedMessage = JSON.stringify({ hasFailed: true });

const timeoutMs = 20_000;

/** Shows our own HTML, which runs the script of an outside service. */
export function ScriptPage({ onMessage, ...view }: WebViewProps) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState('failed'), timeoutMs);
    return () => clearTimeout(timer);
  }, [state]);
  return (
    <View style={styles.page}>
      {state !== 'failed' && (
        <BaseWebView
          {...view}
          onError={() => setState('failed')}
          onLoadEnd={() =>
            setState((currentState) => (currentState === 'loading' ? 'shown' : currentState))
          }
          onMessage={(event) =>
            event.nativeEvent.data === scriptFailedMessage ? setState('failed') : onMessage?.(event)
          }
          originWhitelist={['*']}
        />
      )}
      {state !== 'shown' && (
        <View style={StyleSheet.absoluteFill}>
          <ListStateView
            count={0}
            hasFailed={state === 'failed'}
            isLoading={state === 'loading'}
            onRetry={() => setState('loading')}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
