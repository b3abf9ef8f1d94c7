import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import { openOutside } from '../../platform/links';
import { BaseWebView } from '../../ui/BaseWebView';
import { FullPageLoading } from '../../ui/FullPageLoading';
import { appAddressOf } from './appAddressOf';
import { type GatewayService, gatewayDocument, resultAddress } from './gatewayDocument';

export type GatewayResult = Partial<Record<string, string>>;

interface Props {
  service: GatewayService;
  /** Taken when the page opens; a later one is not asked for. */
  request: object;
  /** Hears once how it ended. The word of the gateway's page is no proof: only the backend knows whether it is true. */
  onResult: (result: GatewayResult) => void;
}

/** Lets the payment gateway charge the user or certify who that is, on its own pages and in the applications of banks. */
export function PaymentGatewayPage({ service, request, onResult }: Props) {
  const [source] = useState(() => ({
    html: gatewayDocument(service, request),
    // The gateway's script runs as its own page, not as one of ours.
    baseUrl: new URL(AppConfig.gatewayScriptUrl).origin,
  }));
  const [isLoading, setIsLoading] = useState(true);
  const hasResult = useRef(false);

  const finish = (address: string) => {
    if (hasResult.current) return;
    hasResult.current = true;
    onResult(Object.fromEntries(new URL(address).searchParams));
  };
  const mayLoad = ({ url }: { url: string }) => {
    if (url.startsWith(resultAddress)) {
      finish(url);
      return false;
    }
    if (/^(https?|about|data|blob):/.test(url)) return true;
    // A bank's application that is not installed: the gateway's page offers another way.
    openOutside(appAddressOf(url)).catch(() => {});
    return false;
  };

  return (
    <View style={styles.page}>
      <BaseWebView
        onLoadEnd={() => setIsLoading(false)}
        onShouldStartLoadWithRequest={mayLoad}
        originWhitelist={['*']}
        source={source}
      />
      {isLoading && <FullPageLoading />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
