/*
 * Builds the web page for the postcode search, which reports back to the app through
 * `postMessage`. The service script loads in the head and blocks parsing, so it has either run or
 * failed by the time the body's script looks for its global object.
 */
import { AppConfig } from '../../config/AppConfig';
import { scriptFailedMessage } from '../../webview/ScriptPage';

/**
 * Describes only a selected address. If the service is missing, the page posts
 * `scriptFailedMessage` directly, without `tell`.
 */
export interface PostcodeMessage {
  zonecode?: string;
  address?: string;
}

/** A page that embeds the postcode search and posts the selected address as a `PostcodeMessage`. */
export const postcodeSearchHtml = `<!doctype html>
<html lang="ko"><head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, #search { height: 100%; margin: 0 }</style>
<script>const tell = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));</script>
<script src="${AppConfig.postcodeScriptUrl}"></script>
</head><body><div id="search"></div><script>
  // The script's global object is kakao in newer versions and daum in older versions.
  const service = [window.kakao, window.daum].find((each) => each && each.Postcode);
  if (service) {
    new service.Postcode({
      width: '100%',
      height: '100%',
      animated: true,
      submitMode: false,
      oncomplete: ({ zonecode, address }) => tell({ zonecode, address }),
    }).embed(document.getElementById('search'));
  } else window.ReactNativeWebView.postMessage('${scriptFailedMessage}');
</script></body></html>`;
