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
import { withSession } from '../webview/withSession';

interface Props extends Omit<ComponentProps<typeof BridgedPage>, 'address' | 'headers'> {
  /** As the opener of the screen has built it. */
  address?: string;
  /** Where a page of ours finds the session before it asks. */
  sessionIn?: 'address' | 'headers' | 'both' | 'neither';
  /** How long the screen has for its own coming in, in milliseconds, before the page loads. */
  delayMs?: number;
}

const createHeaders = (address: string, token: string) => ({
  ...(isAllowedOrigin(address) && { Authorization: token }),
  codepushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
});

/** A page that loads with the user's session if it is one of ours, and again after a sign-in. */
export const SessionPage = observer(function SessionPage({
  address = '',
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
      address={isSentIn('address') ? withSession(address, token) : address}
      headers={isSentIn('headers') ? createHeaders(address, token) : undefined}
      // No step back leads to a page that still has the former user's session. Who it is comes after the token.
      key={`${token} ${UserStore.userId}`}
    />
  );
});
