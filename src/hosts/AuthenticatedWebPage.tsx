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
  url?: string;
  /** How one of our own pages gets the session token when it loads. */
  sessionIn?: 'url' | 'headers' | 'both' | 'neither';
  /** Milliseconds before the page loads, for the screen's opening animation. */
  delayMs?: number;
}

const createHeaders = (url: string, token: string) => ({
  ...(isAllowedOrigin(url) && { Authorization: token }),
  codepushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
});

/** Web page that loads with the user's session if it is one of ours, and loads again after a sign-in. */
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
      // Remounts for another user, so that going back can't show a page with the previous session. The key contains
      // both values, because the user's id changes later than the token.
      key={`${token} ${UserStore.userId}`}
    />
  );
});
