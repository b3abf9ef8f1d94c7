import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import type { WebViewMessageEvent } from '../../platform/WebView';
import { BaseWebView } from '../../ui/BaseWebView';
import { ListState } from '../../ui/lists/ListState';
import { type PostcodeMessage, postcodeDocument } from './postcodeDocument';

const source = {
  html: postcodeDocument,
  // The search runs as its own page, not as one of ours.
  baseUrl: new URL(AppConfig.postcodeScriptUrl).origin,
};

const patienceMs = 20_000;
const longestText = 200;
const text = (value: unknown) => (typeof value === 'string' ? value.slice(0, longestText) : '');

function readMessage(data: string): PostcodeMessage {
  try {
    return JSON.parse(data) ?? {};
  } catch {
    return {};
  }
}

interface Props {
  onFound: (address: { postcode: string; postcodeAddress: string }) => void;
}

/** The search for an address and its postcode. One that does not come can be tried again. */
export function PostcodeSearch({ onFound }: Props) {
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState('failed'), patienceMs);
    return () => clearTimeout(timer);
  }, [state]);

  const hear = ({ nativeEvent }: WebViewMessageEvent) => {
    const { zonecode, address, hasFailed } = readMessage(nativeEvent.data);
    if (hasFailed) setState('failed');
    else if (text(zonecode) && text(address))
      onFound({ postcode: text(zonecode), postcodeAddress: text(address) });
  };
  return (
    <View style={styles.search}>
      {state !== 'failed' && (
        <BaseWebView
          onError={() => setState('failed')}
          onLoadEnd={() => setState((now) => (now === 'loading' ? 'shown' : now))}
          onMessage={hear}
          originWhitelist={['*']}
          source={source}
        />
      )}
      {state !== 'shown' && (
        <View style={StyleSheet.absoluteFill}>
          <ListState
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

const styles = StyleSheet.create({ search: { flex: 1 } });
