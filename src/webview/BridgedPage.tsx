import { type ReactNode, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import type { WebViewNavigation, WebViewProps } from '../platform/WebView';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { KeyboardAvoider } from '../ui/inputs/KeyboardAvoider';
import { BaseWebView } from '../ui/screens/BaseWebView';
import { isHttpUrlOrPath } from '../ui/screens/isHttpUrlOrPath';
import { ScreenMessage } from '../ui/screens/ScreenMessage';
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
  /** The commands that the page can send by changing its URL. */
  commands?: readonly PageCommand[];
  pauseAfter?: PageCommands['pauseAfter'];
  /** Returns whether the key was handled. */
  onBackKey?: () => boolean;
  isVisibleWhileLoading?: boolean;
  /** The button is visible only while the page loads. */
  backButton?: ReactNode;
  /** Called instead of a reload that could repeat a payment. */
  onLost?: () => void;
}

const getDocumentUrl = (url: string) => url.split('#')[0];

/** Shows a page that exchanges messages with the app. */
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
  // Keeps the same `source` object until the URL or the headers change.
  const headerText = JSON.stringify(headers ?? {});
  const source = useMemo(() => {
    const parsedHeaders = JSON.parse(headerText);
    // A foreign page must not get the session token.
    if (!isAllowedOrigin(pageLoad.uri)) delete parsedHeaders.Authorization;
    return { uri: pageLoad.uri, headers: parsedHeaders };
  }, [pageLoad.uri, headerText]);
  const [runCommands] = useState(createCommandRunner);
  const firstDocument = useRef('');

  const open = () => {
    // Removes a command such as "#goBack" from the URL, because the command may have already run.
    const hasCommand = commands?.some(({ marker }) => page.url.includes(marker));
    pageLoad.open((hasCommand ? getDocumentUrl(page.url) : page.url) || url);
  };
  const retry = () => {
    if (onLost && getDocumentUrl(page.url) !== firstDocument.current) return onLost();
    // Reloads a page that has a history, because `open` would create a new web view without the history.
    if (!page.canGoBack) return open();
    pageLoad.restart();
    page.view?.reload();
  };

  const goBackInPage = () => {
    // A command changes the part of the URL after "#", which adds a history entry. Going back to such an entry would do
    // nothing.
    const hasNavigated = !commands || getDocumentUrl(page.url) !== firstDocument.current;
    if (!page.canGoBack || !hasNavigated) return false;
    if (pageLoad.state === 'failed') pageLoad.restart();
    page.view?.goBack();
    return true;
  };
  // Skips `onBackKey` after a failure, because a failed page can't handle the back key.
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
