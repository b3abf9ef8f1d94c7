import { AppConfig } from '../../config/AppConfig';
import { scriptFailedMessage } from '../../webview/ScriptPage';

/** What somebody found. */
export interface PostcodeMessage {
  zonecode?: string;
  address?: string;
}

/** The page with the search for postcodes, which tells the application what was found. */
export const postcodeSearchHtml = `<!doctype html>
<html lang="ko"><head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, #search { height: 100%; margin: 0 }</style>
<script>const tell = (message) => window.ReactNativeWebView.postMessage(JSON.stringify(message));</script>
<script src="${AppConfig.postcodeScriptUrl}"></script>
</head><body><div id="search"></div><script>
  // The script has changed its name.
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
