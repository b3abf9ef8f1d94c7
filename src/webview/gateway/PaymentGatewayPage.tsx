import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import type { WebViewHandle } from '../../platform/WebView';
import { BaseWebView } from '../../ui/BaseWebView';
import { FullPageLoading } from '../../ui/FullPageLoading';
import { KeyboardAvoider } from '../../ui/KeyboardAvoider';
import { type GatewayService, gatewayHtml, gatewayResultUrl } from './gatewayHtml';
import { openExternalApp } from './openExternalApp';

export type GatewayResult = Partial<Record<string, string>>;

interface Props {
  service: GatewayService;
  /** Taken when the page opens; a later one is not asked for. */
  request: object;
  /** Hears once how it ended. The word of the gateway's page is no proof: only the backend knows whether it is true. */
  onResult: (result: GatewayResult) => void;
  /**
   * Hears, in place of a result, that a page did not come or is gone. What the user has done by then may count: asked once
   * more, the gateway might charge them twice.
   */
  onLost: () => void;
}

/** Lets the payment gateway charge the user or certify who that is, on its own pages and in the applications of banks. */
export function PaymentGatewayPage({ service, request, onResult, onLost }: Props) {
  const [source] = useState(() => ({
    html: gatewayHtml(service, request),
    // The gateway's script runs as its own page, not as one of ours.
    baseUrl: new URL(AppConfig.gatewayScriptUrl).origin,
  }));
  const [isLoading, setIsLoading] = useState(true);
  const view = useRef<WebViewHandle>(null);
  const hasEnded = useRef(false);
  const finish = (callback: () => void) => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    callback();
  };
  const handleLost = () => finish(onLost);

  const shouldLoad = ({ url }: { url: string }) => {
    if (url.startsWith(gatewayResultUrl)) {
      finish(() => onResult(Object.fromEntries(new URL(url).searchParams)));
      return false;
    }
    return !openExternalApp(url, view.current);
  };

  return (
    <KeyboardAvoider style={styles.page}>
      <BaseWebView
        onError={handleLost}
        onProcessKilled={handleLost}
        onLoadEnd={() => setIsLoading(false)}
        onShouldStartLoadWithRequest={shouldLoad}
        originWhitelist={['*']}
        ref={view}
        renderError={() => <View />}
        source={source}
      />
      {isLoading && <FullPageLoading />}
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
