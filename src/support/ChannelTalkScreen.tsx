/*
 * Shows the support chat as a generated HTML page in a web view and decides where each address may
 * open. Navigation inside the page stays within the chat's domain, while new windows open outside
 * the app. The chat can end from the page itself, through a message, or through certain links.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { openOutside } from '../platform/links';
import { KeyboardAvoider } from '../ui/inputs/KeyboardAvoider';
import { ScriptPage } from '../webview/ScriptPage';
import { createChatHtml } from './createChatHtml';

/**
 * An address that can't be parsed gives an empty host instead of an exception.
 */
const hostOf = (url: string) => (URL.canParse(url) ? new URL(url).hostname : '');

export function isChatUrl(url: string): boolean {
  if (url === 'about:blank' || url === 'about:srcdoc') return true;
  const host = hostOf(url);
  // The leading dot matters: for a domain `chat.example`, `a.chat.example` passes but
  // `mychat.example` doesn't.
  return host === AppConfig.chat.domain || host.endsWith(`.${AppConfig.chat.domain}`);
}

interface Props {
  onClose?: () => void;
}

/** The chat with customer support. */
export function ChannelTalkScreen({ onClose }: Props) {
  const closeScreen = useCloseScreen();
  const close = onClose ?? (() => closeScreen());
  // The initializer runs once, so later renders pass the same object and don't build the page
  // again.
  const [source] = useState(() => ({ html: createChatHtml(), baseUrl: AppConfig.webUrl }));
  const openLink = (url?: string) => {
    if (!url) return;
    // Closes the chat, because it would cover the screen that the link opens.
    if (AppConfig.chat.appLinkHosts.includes(hostOf(url))) close();
    // A link that can't be opened is ignored, which also prevents an unhandled rejection.
    openOutside(url).catch(() => {});
  };
  return (
    <KeyboardAvoider style={styles.screen}>
      <ScriptPage
        allowsInlineMediaPlayback
        bounces={false}
        javaScriptEnabled
        mixedContentMode="always"
        onMessage={({ nativeEvent }) => nativeEvent.data.includes('#close') && close()}
        onOpenWindow={({ nativeEvent }) => openLink(nativeEvent.targetUrl)}
        onShouldStartLoadWithRequest={({ url }) => isChatUrl(url)}
        source={source}
        style={styles.page}
      />
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flex: 1, backgroundColor: 'transparent' },
});
