import { StackActions } from '@react-navigation/native';
import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { DeviceEventEmitter } from 'react-native';
import type { AnalyticsEvent, AnalyticsRoute } from '../analytics/AnalyticsCore';
import { AppAnalyticsProvider } from '../analytics/AppAnalyticsProvider';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, renderMainStack } from '../navigation/screensInTest';

const otherScreens = {
  Home: null,
  List: null,
  ProductDetailScreen: null,
  SearchScreen: null,
  BrandDealProductItemListScreen: null,
};

/** Some messages to pages are plain texts. */
function parseMessage(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** Opens a screen that shows a web page, and simulates the page. */
export function renderHostInTest(
  name: string,
  Host: ComponentType,
  params: object,
  targetScreens: readonly string[] = [],
) {
  const messages: unknown[] = [];
  const loggedEvents: string[] = [];
  const analyticsCore = {
    getDeviceInfo: async () => ({ osName: 'android' }),
    getSessionId: async () => 'session',
    logEvent: ({ type }: AnalyticsEvent, { route }: { route: AnalyticsRoute }) =>
      loggedEvents.push(`${type} ${route.name}`),
  };
  let currentUrl = 'about:blank';
  const sendMessage = (data: string) =>
    webView().onMessage({ nativeEvent: { data, url: currentUrl } });
  const newWindow = () => ({ ReactNativeWebView: { postMessage: sendMessage } });
  let window = newWindow();
  const recordMessage = (data: string) => messages.push(parseMessage(data));
  const view = {
    postMessage: recordMessage,
    injectJavaScript(script: string) {
      const location = { origin: new URL(currentUrl).origin };
      const page = { dispatchEvent: ({ data }: { data: string }) => recordMessage(data) };
      class MessageEvent {
        data: string;
        constructor(_type: string, { data }: { data: string }) {
          this.data = data;
        }
      }
      const names = ['window', 'location', 'document', 'MessageEvent'];
      new Function(...names, script)(window, location, page, MessageEvent);
    },
    goBack: jest.fn(),
    reload: jest.fn(),
  };

  const screens = () => getScreenNames()!;
  const targets = Object.fromEntries(targetScreens.map((screenName) => [screenName, null]));
  renderMainStack(
    { ...otherScreens, ...targets, [name]: Host },
    [{ name: 'Home' }, { name: 'List' }],
    {
      wrapper: ({ children }) => (
        <AppAnalyticsProvider analyticsCore={analyticsCore as never}>
          {children}
        </AppAnalyticsProvider>
      ),
      // Connects only the first instance of the screen to the simulated page.
      createNodeMock: ({ type }) => {
        if (type !== ('WebView' as never)) return null;
        return screens().indexOf(name) === screens().lastIndexOf(name) ? view : undefined;
      },
    },
  );
  act(() => navigationRef.dispatch(StackActions.push(name, params)));

  const webView = () => screen.UNSAFE_getByType('WebView' as never).props;
  const goTo = (
    url: string,
    canGoBack = false,
    { canGoForward = false, isNewDocument = url.split('#')[0] !== currentUrl.split('#')[0] } = {},
  ) => {
    if (isNewDocument) window = newWindow();
    currentUrl = url;
    const nativeEvent = { url, canGoBack, canGoForward };
    // Android reports each navigation when it starts and again when the page has loaded.
    act(() => {
      webView().onLoadStart({ nativeEvent });
      webView().onNavigationStateChange(nativeEvent);
      webView().onNavigationStateChange(nativeEvent);
    });
  };
  return {
    messages,
    loggedEvents,
    view,
    webView,
    goTo,
    async sendMessage(message: object | string) {
      const data = typeof message === 'string' ? message : JSON.stringify(message);
      await act(async () => sendMessage(data));
    },
    pressBack: () => act(() => DeviceEventEmitter.emit('hardwareBackPress')),
    /** The open screens, from bottom to top. */
    screens,
  };
}
