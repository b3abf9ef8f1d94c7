import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WebViewNavigation, WebViewProps } from '../platform/WebView';
import { BaseWebView } from '../ui/BaseWebView';
import { FullPageLoading } from '../ui/FullPageLoading';
import { ScreenMessage } from '../ui/ScreenMessage';
import { useAndroidBack } from '../ui/useAndroidBack';
import { createPageListener, type PageListener } from './createPageListener';
import type { Page } from './Page';
import { createCommandReader, type PageCommand } from './pageCommands';
import { pageSettings } from './pageSettings';
import { useLeaveScreen } from './useLeaveScreen';

interface Props extends PageListener, Omit<WebViewProps, 'source' | 'onMessage'> {
  page: Page;
  address: string;
  headers?: Record<string, string>;
  /** What the page can ask for by its address, in the order in which that is examined. */
  commands?: readonly PageCommand[];
  /** Asked before the key goes back inside the page. Answers whether it has used the press. */
  onBackKey?: () => boolean;
  /** The page can be seen and touched while it loads. */
  isUncovered?: boolean;
}

/** How long a page may take, in milliseconds, before its visitor gets a way out. */
const patience = 20_000;

/** Anything else, such as a script, would run beside the application. */
const isWebAddress = (address: string) => /^(https?:\/)?\//i.test(address);

const documentOf = (address: string) => address.split('#')[0];

/**
 * A page that talks with the application. It is covered until it has loaded or says that it is ready. One that does not
 * come can be tried again, and the back key goes back inside the page before it closes the screen.
 */
export function HostedPage({
  page,
  address,
  headers,
  messages,
  takeFirst,
  refuse,
  commands,
  onBackKey,
  isUncovered = false,
  onNavigationStateChange,
  ...view
}: Props) {
  const close = useLeaveScreen();
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [visit, setVisit] = useState({ of: address, uri: address, number: 0 });
  const uri = visit.of === address ? visit.uri : address;
  const source = useMemo(() => ({ uri, headers }), [uri, headers]);
  const [obey] = useState(createCommandReader);
  const hasArrived = useRef(false);
  const refusedAddress = useRef('');
  const firstDocument = useRef('');
  /** The address to which a step back led. Its command was obeyed when the page first stood there. */
  const passedAddress = useRef<string | null>(null);

  const startAgain = () => {
    hasArrived.current = false;
    refusedAddress.current = '';
    setState('loading');
  };
  const open = () => {
    startAgain();
    setVisit({ of: address, uri: page.address || address, number: visit.number + 1 });
  };
  const retry = () => {
    // A new web view would forget the way back.
    if (!page.canGoBack) return open();
    startAgain();
    page.view?.reload();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: every visit gets its time
  useEffect(() => {
    if (state !== 'loading') return;
    const timer = setTimeout(() => setState(hasArrived.current ? 'shown' : 'failed'), patience);
    return () => clearTimeout(timer);
  }, [state, uri, visit.number]);

  const stepBack = () => {
    // A command in the address makes an entry of its own, to which nobody wants to go back.
    const hasMovedOn = !commands || documentOf(page.address) !== firstDocument.current;
    if (!page.canGoBack || !hasMovedOn) return false;
    passedAddress.current = '';
    if (state === 'failed') startAgain();
    page.view?.goBack();
    return true;
  };
  useAndroidBack(() => onBackKey?.() || stepBack());

  const follow = (navigation: WebViewNavigation) => {
    const isNews = navigation.url !== page.address;
    page.address = navigation.url;
    page.canGoBack = navigation.canGoBack;
    firstDocument.current ||= documentOf(navigation.url)!;
    if (isNews) passedAddress.current = passedAddress.current === '' ? navigation.url : null;
    if (commands && page.isOurs() && passedAddress.current === null) {
      obey(navigation.url, commands);
    }
    onNavigationStateChange?.(navigation);
  };

  const hear = createPageListener(
    page,
    { messages, takeFirst, refuse },
    {
      onReady: () => setState('shown'),
      goBack: () => stepBack() || close(),
      close,
    },
  );

  if (!isWebAddress(address)) {
    return (
      <ScreenMessage
        text="유효하지 않은 요청입니다. 다시 시도해보세요."
        title="페이지를 열 수 없어요"
      />
    );
  }
  return (
    <View style={styles.host}>
      <BaseWebView
        {...pageSettings}
        {...view}
        key={visit.number}
        onError={() => setState('failed')}
        onHttpError={({ nativeEvent }) => {
          refusedAddress.current = nativeEvent.url;
          setState('failed');
        }}
        onLoad={({ nativeEvent }) => {
          if (nativeEvent.url !== refusedAddress.current) setState('shown');
        }}
        onLoadStart={() => {
          hasArrived.current = true;
        }}
        onMessage={hear}
        onNavigationStateChange={follow}
        onRenderProcessGone={open}
        ref={page.hold}
        renderError={() => <View />}
        source={source}
      />
      {state === 'loading' && !isUncovered && <FullPageLoading />}
      {state === 'failed' && (
        <View style={StyleSheet.absoluteFill}>
          <ScreenMessage
            onRetry={retry}
            text="잠시 후 다시 시도해 주세요."
            title="페이지를 불러오지 못했어요"
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ host: { flex: 1 } });
