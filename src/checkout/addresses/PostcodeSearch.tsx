/*
 * Shows the postcode search page and turns its messages into an address. Only a message with both
 * a postcode and an address as non-empty text reaches `onFound`; others are ignored.
 */
import { AppConfig } from '../../config/AppConfig';
import type { WebViewMessageEvent } from '../../platform/WebView';
import { ScriptPage } from '../../webview/ScriptPage';
import { type PostcodeMessage, postcodeSearchHtml } from './postcodeSearchHtml';

const source = {
  html: postcodeSearchHtml,
  // The third-party script must not run on one of our origins.
  baseUrl: new URL(AppConfig.postcodeScriptUrl).origin,
};

const maxTextLength = 200;
/**
 * Anything but a string becomes '', which `handleMessage` treats as missing.
 */
const text = (value: unknown) => (typeof value === 'string' ? value.slice(0, maxTextLength) : '');

/**
 * Gives an empty object for malformed JSON and for 'null', so that destructuring the result
 * doesn't throw.
 */
function readMessage(data: string): PostcodeMessage {
  try {
    return JSON.parse(data) ?? {};
  } catch {
    return {};
  }
}

interface Props {
  onFound: (address: { postcode: string; postcodeAddress: string }) => void;
}

export function PostcodeSearch({ onFound }: Props) {
  const handleMessage = ({ nativeEvent }: WebViewMessageEvent) => {
    const { zonecode, address } = readMessage(nativeEvent.data);
    if (text(zonecode) && text(address))
      onFound({ postcode: text(zonecode), postcodeAddress: text(address) });
  };
  return <ScriptPage onMessage={handleMessage} source={source} />;
}
