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

const headersFor = (address: string, token: string) => ({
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
  const [isDue, setIsDue] = useState(delayMs === 0);
  useEffect(() => {
    const timer = setTimeout(() => setIsDue(true), delayMs);
    return () => clearTimeout(timer);
  }, [delayMs]);

  if (!isDue || !token) return <FullPageLoading size="large" />;
  const isIn = (place: string) => sessionIn === place || sessionIn === 'both';
  return (
    <BridgedPage
      wayBack={<DelayedBackButton />}
      {...host}
      address={isIn('address') ? withSession(address, token) : address}
      headers={isIn('headers') ? headersFor(address, token) : undefined}
      // No step back leads to a page that still has the former user's session. Who it is comes after the token.
      key={`${token} ${UserStore.userId}`}
    />
  );
});
