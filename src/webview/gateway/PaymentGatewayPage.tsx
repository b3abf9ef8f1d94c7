import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import type { WebViewHandle } from '../../platform/WebView';
import { KeyboardAvoider } from '../../ui/inputs/KeyboardAvoider';
import { BaseWebView } from '../../ui/screens/BaseWebView';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { type GatewayService, gatewayHtml, gatewayResultUrl } from './gatewayHtml';
import { openExternalApp } from './openExternalApp';

export type GatewayResult = Partial<Record<string, string>>;

interface Props {
  service: GatewayService;
  /** Sent to the gateway when the page opens. Later changes of this prop are ignored. */
  request: object;
  /** Gets the gateway's answer. Only the backend knows for certain whether the user has paid. */
  onResult: (result: GatewayResult) => void;
  /**
   * Called instead of `onResult` if the page fails to load or the system kills it. If this was a payment, it may have
   * succeeded, so a retry could charge the user twice.
   */
  onLost: () => void;
}

/** Shows the payment gateway's pages for a payment or an identity verification. */
export function PaymentGatewayPage({ service, request, onResult, onLost }: Props) {
  const [source] = useState(() => ({
    html: gatewayHtml(service, request),
    // The gateway's script runs with the gateway's origin, so that it can't read the data of our own pages.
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
