import { type ReactNode, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isAllowedOrigin } from '../config/isAllowedOrigin';
import type { WebViewNavigation, WebViewProps } from '../platform/WebView';
import { BaseWebView } from '../ui/BaseWebView';
import { isWebUrl } from '../ui/isWebUrl';
import { KeyboardAvoider } from '../ui/KeyboardAvoider';
import { ScreenMessage } from '../ui/ScreenMessage';
import { useAndroidBack } from '../ui/useAndroidBack';
import { createPageListener, type PageListenerOptions } from './createPageListener';
import { defaultWebViewProps } from './defaultWebViewProps';
import { PageOverlay } from './PageOverlay';
import { createCommandRunner, type PageCommand, type PageCommands } from './pageCommands';
import { useCoveredCheck } from './useCoveredCheck';
import { useLeaveScreen } from './useLeaveScreen';
import { usePageLoad } from './usePageLoad';
import type { WebPage } from './WebPage';

interface Props extends PageListenerOptions, Omit<WebViewProps, 'source' | 'onMessage'> {
  page: WebPage;
  address: string;
  headers?: Record<string, string>;
  /** What the page can ask for by its address, in the order in which that is examined. */
  commands?: readonly PageCommand[];
  pauseAfter?: PageCommands['pauseAfter'];
  /** Asked before the key goes back inside the page. Answers whether it has used the press. */
  onBackKey?: () => boolean;
  /** The page can be seen and touched while it loads. */
  isUncovered?: boolean;
  /** While the page loads that has one of its own. */
  wayBack?: ReactNode;
  /**
   * The page has got lost on its way, and to load it anew where it was might do once more what it did there: pay, for
   * instance. Without this that is harmless.
   */
  onLost?: () => void;
}

const documentOf = (address: string) => address.split('#')[0];

/**
 * A page that talks with the application. It is covered until it has loaded or says that it is ready. One that does not
 * come can be tried again, and the back key goes back inside the page before it closes the screen.
 */
export function BridgedPage({
  page,
  address,
  headers,
  messages,
  events,
  takeFirst,
  refuse,
  commands,
  pauseAfter,
  onBackKey,
  isUncovered = false,
  wayBack,
  onLost,
  onNavigationStateChange,
  ...view
}: Props) {
  const close = useLeaveScreen();
  const isCovered = useCoveredCheck();
  const visit = usePageLoad(address);
  // The same record for the same headers: another one would load the page anew.
  const headerText = JSON.stringify(headers ?? {});
  const source = useMemo(() => {
    const given = JSON.parse(headerText);
    // Where a page is tried again, its visitor may have gone on to a foreign one.
    if (!isAllowedOrigin(visit.uri)) delete given.Authorization;
    return { uri: visit.uri, headers: given };
  }, [visit.uri, headerText]);
  const [obey] = useState(createCommandRunner);
  const firstDocument = useRef('');

  const open = () => {
    // What the page had asked for by its address is done: nobody wants it once more.
    const hasCommand = commands?.some(({ marker }) => page.address.includes(marker));
    visit.open((hasCommand ? documentOf(page.address) : page.address) || address);
  };
  const retry = () => {
    if (onLost && documentOf(page.address) !== firstDocument.current) return onLost();
    // A new web view would forget the way back.
    if (!page.canGoBack) return open();
    visit.startAgain();
    page.view?.reload();
  };

  const stepBack = () => {
    // A command in the address makes an entry of its own, to which nobody wants to go back.
    const hasMovedOn = !commands || documentOf(page.address) !== firstDocument.current;
    if (!page.canGoBack || !hasMovedOn) return false;
    if (visit.state === 'failed') visit.startAgain();
    page.view?.goBack();
    return true;
  };
  // A page that did not come cannot answer.
  useAndroidBack(() => (visit.state !== 'failed' && onBackKey?.()) || stepBack());

  const follow = (navigation: WebViewNavigation) => {
    page.follow(navigation);
    firstDocument.current ||= documentOf(navigation.url)!;
    onNavigationStateChange?.(navigation);
  };

  const hear = createPageListener(
    page,
    { messages, events, takeFirst, refuse },
    {
      onReady() {
        page.noteReady();
        visit.show();
      },
      onOwnStep(to) {
        if (commands) obey(to, { table: commands, pauseAfter });
      },
      goBack: () => stepBack() || close(),
      close,
      isCovered,
    },
  );

  if (!isWebUrl(address)) {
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
        {...visit.events}
        key={visit.number}
        onGone={onLost ?? open}
        onLoadStart={(event) => {
          visit.events.onLoadStart?.(event);
          if (commands) page.followStep(event.nativeEvent);
        }}
        onMessage={hear}
        onNavigationStateChange={follow}
        ref={page.hold}
        renderError={() => <View />}
        source={source}
      />
      {(visit.state === 'failed' || !isUncovered) && (
        <PageOverlay onRetry={retry} state={visit.state} wayBack={wayBack} />
      )}
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({ host: { flex: 1 } });
