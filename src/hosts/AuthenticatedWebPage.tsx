import { observer } from 'mobx-react-lite';
import { type ComponentProps, useEffect, useState } from 'react';
import { AppConfig } from '../config/AppConfig';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import { nativeVersion } from '../platform/device';
import { AuthStore } from '../stores/AuthStore';
import { UserStore } from '../stores/UserStore';
import { DelayedBackButton } from '../ui/DelayedBackButton';
import { FullPageLoading } from '../ui/FullPageLoading';
import { BridgedPage } from '../webview/BridgedPage';
import { withSessionToken } from '../webview/withSessionToken';

interface Props extends Omit<ComponentProps<typeof BridgedPage>, 'url' | 'headers'> {
  /** As the opener of the screen has built it. */
  url?: string;
  /** Where a page of ours finds the session before it asks. */
  sessionIn?: 'url' | 'headers' | 'both' | 'neither';
  /** How long the screen has for its own coming in, in milliseconds, before the page loads. */
  delayMs?: number;
}

const createHeaders = (url: string, token: string) => ({
  ...(isAllowedOrigin(url) && { Authorization: token }),
  codepushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
});

/** A page that loads with the user's session if it is one of ours, and again after a sign-in. */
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
      // No step back leads to a page that still has the former user's session. Who it is comes after the token.
      key={`${token} ${UserStore.userId}`}
    />
  );
});
