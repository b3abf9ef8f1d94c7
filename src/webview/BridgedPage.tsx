import { type ReactNode, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import type { WebViewNavigation, WebViewProps } from '../platform/WebView';
import { BaseWebView } from '../ui/BaseWebView';
import { isHttpUrlOrPath } from '../ui/isHttpUrlOrPath';
import { KeyboardAvoider } from '../ui/KeyboardAvoider';
import { ScreenMessage } from '../ui/ScreenMessage';
import { useAndroidBack } from '../ui/useAndroidBack';
import { createPageListener, type PageListenerOptions } from './createPageListener';
import { defaultWebViewProps } from './defaultWebViewProps';
import { PageLoadOverlay } from './PageLoadOverlay';
import { createCommandRunner, type PageCommand, type PageCommands } from './pageCommands';
import { useCloseOrGoBack } from './useCloseOrGoBack';
import { useCoveredCheck } from './useCoveredCheck';
import { usePageLoad } from './usePageLoad';
import type { WebPage } from './WebPage';

interface Props extends PageListenerOptions, Omit<WebViewProps, 'source' | 'onMessage'> {
  page: WebPage;
  url: string;
  headers?: Record<string, string>;
  /** What the page can ask for by its address, in the order in which that is examined. */
  commands?: readonly PageCommand[];
  pauseAfter?: PageCommands['pauseAfter'];
  /** Asked before the key goes back inside the page. Answers whether it has used the press. */
  onBackKey?: () => boolean;
  /** The page can be seen and touched while it loads. */
  isVisibleWhileLoading?: boolean;
  /** While the page loads that has one of its own. */
  backButton?: ReactNode;
  /**
   * The page has got lost on its way, and to load it anew where it was might do once more what it did there: pay, for
   * instance. Without this that is harmless.
   */
  onLost?: () => void;
}

const getDocumentUrl = (url: string) => url.split('#')[0];

/**
 * A page that talks with the application. It is covered until it has loaded or says that it is ready. One that does not
 * come can be tried again, and the back key goes back inside the page before it closes the screen.
 */
export function BridgedPage({
  page,
  url,
  headers,
  messages,
  events,
  interceptMessage,
  sendRefusal,
  commands,
  pauseAfter,
  onBackKey,
  isVisibleWhileLoading = false,
  backButton,
  onLost,
  onNavigationStateChange,
  ...view
}: Props) {
  const close = useCloseOrGoBack();
  const isCovered = useCoveredCheck();
  const pageLoad = usePageLoad(url);
  // The same record for the same headers: another one would load the page anew.
  const headerText = JSON.stringify(headers ?? {});
  const source = useMemo(() => {
    const parsedHeaders = JSON.parse(headerText);
    // Where a page is tried again, its visitor may have gone on to a foreign one.
    if (!isAllowedOrigin(pageLoad.uri)) delete parsedHeaders.Authorization;
    return { uri: pageLoad.uri, headers: parsedHeaders };
  }, [pageLoad.uri, headerText]);
  const [runCommands] = useState(createCommandRunner);
  const firstDocument = useRef('');

  const open = () => {
    // What the page had asked for by its address is done: nobody wants it once more.
    const hasCommand = commands?.some(({ marker }) => page.url.includes(marker));
    pageLoad.open((hasCommand ? getDocumentUrl(page.url) : page.url) || url);
  };
  const retry = () => {
    if (onLost && getDocumentUrl(page.url) !== firstDocument.current) return onLost();
    // A new web view would forget the way back.
    if (!page.canGoBack) return open();
    pageLoad.restart();
    page.view?.reload();
  };

  const goBackInPage = () => {
    // A command in the address makes an entry of its own, to which nobody wants to go back.
    const hasNavigated = !commands || getDocumentUrl(page.url) !== firstDocument.current;
    if (!page.canGoBack || !hasNavigated) return false;
    if (pageLoad.state === 'failed') pageLoad.restart();
    page.view?.goBack();
    return true;
  };
  // A page that did not come cannot answer.
  useAndroidBack(() => (pageLoad.state !== 'failed' && onBackKey?.()) || goBackInPage());

  const handleNavigation = (navigation: WebViewNavigation) => {
    page.updateLocation(navigation);
    firstDocument.current ||= getDocumentUrl(navigation.url)!;
    onNavigationStateChange?.(navigation);
  };

  const handleMessage = createPageListener(
    page,
    { messages, events, interceptMessage, sendRefusal },
    {
      onReady() {
        page.markReady();
        pageLoad.show();
      },
      onOwnNavigation(ownUrl) {
        if (commands) runCommands(ownUrl, { table: commands, pauseAfter });
      },
      goBack: () => goBackInPage() || close(),
      close,
      isCovered,
    },
  );

  if (!isHttpUrlOrPath(url)) {
    return (
      <ScreenMessage
        text="유효하지 않은 요청입니다. 다시 시도해보세요."
        title="페이지를 열 수 없어요"
      />
    );
  }
  return (
    <KeyboardAvoider style={styles.host}>
      <BaseWebView
        {...defaultWebViewProps}
        {...view}
        {...pageLoad.events}
        key={pageLoad.number}
        onProcessKilled={onLost ?? open}
        onLoadStart={(event) => {
          pageLoad.events.onLoadStart?.(event);
          if (commands) page.trackNavigation(event.nativeEvent);
        }}
        onMessage={handleMessage}
        onNavigationStateChange={handleNavigation}
        ref={page.setView}
        renderError={() => <View />}
        source={source}
      />
      {(pageLoad.state === 'failed' || !isVisibleWhileLoading) && (
        <PageLoadOverlay onRetry={retry} state={pageLoad.state} backButton={backButton} />
      )}
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({ host: { flex: 1 } });
