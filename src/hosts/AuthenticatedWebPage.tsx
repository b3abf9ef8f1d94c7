import { observer } from 'mobx-react-lite';
import { type ComponentProps, useEffect, useState } from 'react';
import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { nativeVersion } from '../platform/device';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';
import { DelayedBackButton } from '../ui/screens/DelayedBackButton';
import { FullPageLoading } from '../ui/screens/FullPageLoading';
import { BridgedPage } from '../webview/BridgedPage';
import { withSessionToken } from '../webview/withSessionToken';

interface Props extends Omit<ComponentProps<typeof BridgedPage>, 'url' | 'headers'> {
  url?: string;
  /** Which part of the request contains the session token. */
  sessionIn?: 'url' | 'headers' | 'both' | 'neither';
  delayMs?: number;
}

const createHeaders = (url: string, token: string) => ({
  ...(isAllowedOrigin(url) && { Authorization: token }),
  codepushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
});

/** Shows a web page. By default, the request to a trusted page contains the user's session token. */
export const AuthenticatedWebPage = observer(function AuthenticatedWebPage({
  url = '',
  sessionIn = 'both',
  delayMs = 0,
  ...host
}: Props) {
  const { token } = AuthStore;
  const [isReady, setIsReady] = useState(delayMs === 0);
  useEffect(() => {
    const timer = setTimeout(() => setIsReady(true), delayMs);
    return () => clearTimeout(timer);
  }, [delayMs]);

  if (!isReady || !token) return <FullPageLoading size="large" />;
  const isSentIn = (location: string) => sessionIn === location || sessionIn === 'both';
  return (
    <BridgedPage
      backButton={<DelayedBackButton />}
      {...host}
      url={isSentIn('url') ? withSessionToken(url, token) : url}
      headers={isSentIn('headers') ? createHeaders(url, token) : undefined}
      // Remounts the page for another user. Otherwise, going back could show the previous user's pages.
      key={`${token} ${UserStore.userId}`}
    />
  );
});
