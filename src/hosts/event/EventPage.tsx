import { observer } from 'mobx-react-lite';
import { type ComponentProps, useEffect, useState } from 'react';
import { AppConfig } from '../../config/AppConfig';
import { isAllowedOrigin } from '../../net/isAllowedOrigin';
import { nativeVersion } from '../../platform/device';
import { AuthStore } from '../../stores/AuthStore';
import { FullPageLoading } from '../../ui/FullPageLoading';
import { HostedPage } from '../../webview/HostedPage';
import { withSession } from '../../webview/withSession';

interface Props extends Omit<ComponentProps<typeof HostedPage>, 'address' | 'headers'> {
  /** The page's address, as its opener has built it. */
  redirectUrl?: string;
  /** How long the screen has for its own coming in, in milliseconds, before the page loads. */
  delayMs?: number;
}

const headersFor = (address: string, token: string) => ({
  ...(isAllowedOrigin(address) && { Authorization: token }),
  codepushVersion: AppConfig.codePushVersion,
  appVersion: nativeVersion(),
});

/** The page of an event. One of ours gets the session with its address and its request, and again after a sign-in. */
export const EventPage = observer(function EventPage({
  redirectUrl = '',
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
  return (
    <HostedPage
      {...host}
      address={withSession(redirectUrl, token)}
      headers={headersFor(redirectUrl, token)}
    />
  );
});
