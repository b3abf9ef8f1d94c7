/*
 * Builds the HTML page that runs the support chat in a web view. The user's profile and the app's
 * configuration become the boot options in an inline script. Calls to the chat wait in a queue
 * until the external script has loaded, so the handlers are in place before the chat boots and
 * shows. The page reports back through posted messages, one for closing and one for a script that
 * failed to load.
 */
import { AppConfig } from '../config/AppConfig';
import { UserStore } from '../stores/UserStore';
import { toKoreanTime } from '../text/toKoreanTime';
import { toScriptLiteral } from '../text/toScriptLiteral';
import { scriptFailedMessage } from '../webview/ScriptPage';

/**
 * Reads the store when the page is created, so later changes to the user don't reach an open chat.
 * `isPayedUser` is sent as text, and a missing value becomes 'false'.
 */
function settings() {
  const { _id, userName, phoneNumber, isPayedUser, latestPayedAt } = UserStore.userInfo;
  return {
    pluginKey: AppConfig.chat.pluginKey,
    memberId: _id,
    profile: {
      name: userName,
      mobileNumber: phoneNumber,
      version: AppConfig.codePushVersion,
      isPayedUser: String(Boolean(isPayedUser)),
      lastCheckoutCompletedAt: latestPayedAt
        ? toKoreanTime(latestPayedAt).format('YYYY-MM-DD')
        : '',
    },
    mobileMessengerMode: 'iframe',
  };
}

/** Returns a page that opens the support chat. When the user closes the chat, the page posts `#close`. */
export const createChatHtml = () => `<!doctype html>
<html lang="ko"><head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { background: transparent }</style>
</head><body><script>
  const talk = (...call) => talk.c(call);
  talk.q = [];
  talk.c = (call) => talk.q.push(call);
  window.ChannelIO = talk;
  window.ChannelIOInitialized = true;
  let isShown = false;
  talk('onShowMessenger', () => { isShown = true; });
  talk('onHideMessenger', () => isShown && window.ReactNativeWebView.postMessage('#close'));
  talk('boot', ${toScriptLiteral(settings())});
  talk('showMessenger');
  const fail = () => window.ReactNativeWebView.postMessage('${scriptFailedMessage}');
</script><script async onerror="fail()" src="${AppConfig.chat.scriptUrl}"></script></body></html>`;
