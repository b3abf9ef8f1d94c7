import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppConfig } from '../config/AppConfig';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { openOutside } from '../platform/links';
import { KeyboardAvoider } from '../ui/KeyboardAvoider';
import { ScriptPage } from '../webview/ScriptPage';
import { chatDocument } from './chatDocument';

const hostOf = (address: string) => (URL.canParse(address) ? new URL(address).hostname : '');

/** The chat stays on its page: whatever else is opened from it opens outside. */
export function isChatUrl(address: string): boolean {
  if (address === 'about:blank' || address === 'about:srcdoc') return true;
  const host = hostOf(address);
  return host === AppConfig.chat.domain || host.endsWith(`.${AppConfig.chat.domain}`);
}

interface Props {
  /** A screen of its own closes itself. */
  onClose?: () => void;
}

/** The chat with the customer service. */
export function ChannelTalkScreen({ onClose }: Props) {
  const closeScreen = useCloseScreen();
  const close = onClose ?? (() => closeScreen());
  const [source] = useState(() => ({ html: chatDocument(), baseUrl: AppConfig.webUrl }));
  const openLink = (address?: string) => {
    if (!address) return;
    // The application shows what its own link leads to.
    if (AppConfig.chat.appLinkHosts.includes(hostOf(address))) close();
    openOutside(address).catch(() => {});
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
