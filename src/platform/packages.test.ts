import { logEvent, logScreenView } from '@react-native-firebase/analytics';
import * as Sentry from '@sentry/react-native';
import { requireNativeModule } from 'expo';
import * as Clipboard from 'expo-clipboard';
import { Contact } from 'expo-contacts';
import * as Linking from 'expo-linking';
import * as Location from 'expo-location';
import * as Browser from 'expo-web-browser';
import { AccessibilityInfo, AppState, BackHandler, Share, Vibration } from 'react-native';
import appsFlyer from 'react-native-appsflyer';
import { OneSignal } from 'react-native-onesignal';
import { announce } from './announce';
import { onAppStateChange } from './appState';
import {
  attributionId,
  configureAttribution,
  makeAttributionLink,
  reportOpeningUrl,
  startAttribution,
} from './attribution';
import { closeApp, onBackKey } from './backKey';
import { readClipboard, writeClipboard } from './clipboard';
import { readContacts } from './contacts';
import { setReportedUser } from './crashReporter';
import { openInAppBrowser } from './inAppBrowser';
import { shareKakaoMessage } from './kakaoShare';
import { onLink, openAppSettings, openOutside, takeInitialLink } from './links';
import { currentPosition } from './location';
import { setPushOptIn, signInToPush, signOutOfPush, startPush } from './push';
import { recordAnalyticsEvent, recordScreenView } from './screenAnalytics';
import { shareText } from './shareSheet';
import { haptic } from './vibration';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), requireNativeModule: jest.fn() }));
jest.mock('./kakao', () => ({ prepareKakao: async () => {} }));
jest.mock('react-native-appsflyer', () => ({
  initSdk: jest.fn(),
  onDeepLink: jest.fn(),
  onInstallConversionData: jest.fn(),
  generateInviteLink: jest.fn(),
  getAppsFlyerUID: jest.fn(),
  performOnAppAttribution: jest.fn(),
  setAppInviteOneLinkID: jest.fn(),
  startSdk: jest.fn(),
  stop: jest.fn(),
}));
jest.mock('expo-contacts', () => ({
  Contact: { getAllDetails: jest.fn() },
  ContactField: {},
}));
jest.mock('expo-linking', () => ({
  addEventListener: jest.fn(),
  clearInitialURL: jest.fn(),
  getLinkingURL: jest.fn(),
  openSettings: jest.fn(),
  openURL: jest.fn(),
}));
jest.mock('expo-clipboard', () => ({ getStringAsync: jest.fn(), setStringAsync: jest.fn() }));
jest.mock('@react-native-firebase/analytics', () => ({
  getAnalytics: () => {},
  logEvent: jest.fn(),
  logScreenView: jest.fn(),
}));
jest.mock('expo-web-browser', () => ({ openBrowserAsync: jest.fn() }));
jest.mock('expo-location', () => ({
  Accuracy: {},
  getLastKnownPositionAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));
jest.mock('react-native-onesignal', () => ({
  LogLevel: {},
  OneSignal: {
    Debug: { setLogLevel: () => {} },
    Notifications: { addEventListener: () => {} },
    initialize: () => {},
    login: jest.fn(),
    logout: jest.fn(),
    setConsentRequired: () => {},
    User: { pushSubscription: { optIn: jest.fn(), optOut: jest.fn() } },
  },
}));

type Listener = (event: unknown) => unknown;

function source(add: (name: never, listener: never) => unknown) {
  const listeners = new Set<Listener>();
  jest.mocked(add).mockImplementation(((_label: string, listener: Listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  }) as never);
  return { listeners, emit: (event: unknown) => [...listeners].map((listener) => listener(event)) };
}

describe('system events', () => {
  test.each<
    [string, (listener: jest.Mock) => () => void, () => ReturnType<typeof source>, unknown[]]
  >([
    [
      'back key events',
      onBackKey,
      () => source(jest.spyOn(BackHandler, 'addEventListener') as never),
      [undefined, undefined],
    ],
    [
      'app state events',
      onAppStateChange,
      () => source(jest.spyOn(AppState, 'addEventListener') as never),
      ['background', 'background'],
    ],
    [
      'link events',
      onLink,
      () => source(Linking.addEventListener as never),
      [{ url: 'zumivo://a' }, 'zumivo://a'],
    ],
  ])('a listener can unsubscribe from %s', (_label, subscribe, open, [event, expectedData]) => {
    const { listeners, emit } = open();
    const listener = jest.fn(() => true);
    const stop = subscribe(listener);
    const answers = emit(event);
    expect(listener.mock.calls).toEqual([[expectedData]]);
    if (subscribe === onBackKey) expect(answers).toEqual([true]);
    stop();
    expect(listeners.size).toBe(0);
  });
});

test("clears the launch link and each later link, so that a restart doesn't open them again", async () => {
  jest.mocked(Linking.getLinkingURL).mockReturnValue('zumivo://a');
  expect(await takeInitialLink()).toBe('zumivo://a');
  expect(Linking.clearInitialURL).toHaveBeenCalledTimes(1);
  const { emit } = source(Linking.addEventListener as never);
  onLink(() => {});
  emit({ url: 'zumivo://b' });
  expect(Linking.clearInitialURL).toHaveBeenCalledTimes(2);
});

const key = { devKey: 'key', linkTemplateId: 'template' };
const page = 'https://shop.example/';
test.each<[string, () => unknown, unknown, unknown[]]>([
  ['a URL to open outside the app', () => openOutside(page), Linking.openURL, [page]],
  ['the system settings', openAppSettings, Linking.openSettings, []],
  [
    'a web page on top of the app',
    () => openInAppBrowser(page, { showTitle: true, enableDefaultShare: true }),
    Browser.openBrowserAsync,
    [page, expect.objectContaining({ showTitle: true, enableDefaultShareMenuItem: true })],
  ],
  ['closing the app', closeApp, jest.spyOn(BackHandler, 'exitApp').mockReturnValue(), []],
  ['signing in to push messages', () => signInToPush('me'), OneSignal.login, ['me']],
  ['signing out of push messages', signOutOfPush, OneSignal.logout, []],
  ['the user id in crash reports', () => setReportedUser('me'), Sentry.setUser, [{ id: 'me' }]],
  [
    'a text for screen readers',
    () => announce('담았어요'),
    jest.spyOn(AccessibilityInfo, 'announceForAccessibility'),
    ['담았어요'],
  ],
  ['haptic feedback', () => haptic('impactHeavy'), jest.spyOn(Vibration, 'vibrate'), [40]],
  [
    'an analytics event',
    () => recordAnalyticsEvent('purchase', { price: 9900 }),
    logEvent,
    [undefined, 'purchase', { price: 9900 }],
  ],
  [
    'a screen view',
    () => recordScreenView('Search'),
    logScreenView,
    [undefined, { screen_name: 'Search', screen_class: 'Search' }],
  ],
  [
    'the URL that opened the app',
    () => {
      configureAttribution(key);
      reportOpeningUrl('zumivo://a');
    },
    appsFlyer.performOnAppAttribution,
    ['zumivo://a', expect.anything(), expect.anything()],
  ],
])("calls the library's function for %s", async (_label, emit, listener, words) => {
  startPush('id', () => {});
  await emit();
  expect(jest.mocked(listener as jest.Mock).mock.calls).toEqual([words]);
});

test('if the clipboard is unavailable, reading returns an empty text and copying returns false', async () => {
  jest.mocked(Clipboard.setStringAsync).mockResolvedValueOnce(true);
  expect(await writeClipboard('a')).toBe(true);
  jest.mocked(Clipboard.setStringAsync).mockRejectedValueOnce(new Error('refused'));
  expect(await writeClipboard('a')).toBe(false);
  jest.mocked(Clipboard.getStringAsync).mockRejectedValueOnce(new Error('refused'));
  expect(await readClipboard()).toBe('');
});

test('returns links and the installation id from AppsFlyer', async () => {
  configureAttribution(key);
  const options = { channel: 'Referral', userParams: {} };
  const { generateInviteLink, getAppsFlyerUID } = jest.mocked(appsFlyer);
  generateInviteLink.mockImplementation(((_options: object, done: (link: string) => void) =>
    done(page)) as never);
  expect(await makeAttributionLink(options)).toBe(page);
  generateInviteLink.mockImplementation(((_options: object, _done: unknown, fail: Listener) =>
    fail('no key')) as never);
  await expect(makeAttributionLink(options)).rejects.toBe('no key');
  getAppsFlyerUID.mockImplementation(((emit: (...args: unknown[]) => void) =>
    emit(null, 'installation')) as never);
  expect(await attributionId()).toBe('installation');
});

test('returns no null values for incomplete contacts', async () => {
  jest.mocked(Contact.getAllDetails).mockResolvedValue([
    { givenName: '민지', familyName: null, phones: [{ label: 'mobile', number: '01011112222' }] },
    { givenName: null, familyName: '김' },
    {
      fullName: '주미 과일가게',
      givenName: null,
      familyName: null,
      phones: [
        { label: null, number: null },
        { label: null, number: '0212345678' },
      ],
    },
  ] as never);
  expect(await readContacts()).toEqual([
    {
      givenName: '민지',
      familyName: '',
      phoneNumbers: [{ label: 'mobile', number: '01011112222' }],
    },
    { givenName: '', familyName: '김', phoneNumbers: [] },
    {
      givenName: '주미 과일가게',
      familyName: '',
      phoneNumbers: [{ label: '', number: '0212345678' }],
    },
  ]);
});

test.each([
  ['last known', Location.getLastKnownPositionAsync],
  ['current', Location.getCurrentPositionAsync],
])('returns only latitude and longitude of the %s position', async (_label, find) => {
  const coords = { latitude: 37.5, longitude: 127, accuracy: 10 };
  jest.mocked(Location.getLastKnownPositionAsync).mockResolvedValue(null);
  jest.mocked(find).mockResolvedValue({ coords } as never);
  expect(await currentPosition()).toEqual({ latitude: 37.5, longitude: 127 });
});

test.each([
  [Share.sharedAction, true],
  [Share.dismissedAction, false],
])('shareText returns whether the text was shared: %s', async (action, isShared) => {
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action });
  expect(await shareText('https://links.example/a', '주미보')).toBe(isShared);
  expect(share).toHaveBeenCalledWith({ message: 'https://links.example/a', title: '주미보' });
});

test('turns push messages off and on again', () => {
  startPush('id', () => {});
  const { optIn, optOut } = OneSignal.User.pushSubscription;
  const countOptCalls = () =>
    [optIn, optOut].map((optMock) => jest.mocked(optMock).mock.calls.length);
  setPushOptIn(false);
  expect(countOptCalls()).toEqual([0, 1]);
  setPushOptIn(true);
  expect(countOptCalls()).toEqual([1, 1]);
});

test('reports deep links and install conversions to separate listeners', () => {
  const listeners = new Map<string, Listener>();
  for (const name of ['onDeepLink', 'onInstallConversionData'] as const)
    jest.mocked(appsFlyer[name]).mockImplementation(((listener: Listener) => {
      listeners.set(name, listener);
      return () => listeners.delete(name);
    }) as never);
  configureAttribution(key);
  const expectedData: unknown[] = [];
  const stop = startAttribution(
    (event) => expectedData.push(['link', event]),
    (event) => expectedData.push(['installation', event]),
  );
  listeners.get('onDeepLink')!('a');
  listeners.get('onInstallConversionData')!('b');
  expect(expectedData).toEqual([
    ['link', 'a'],
    ['installation', 'b'],
  ]);
  expect(jest.mocked(appsFlyer.stop).mock.lastCall![0]).toBe(false);
  stop();
  expect(listeners.size).toBe(0);
  expect(jest.mocked(appsFlyer.stop).mock.lastCall![0]).toBe(true);
});

test('converts the template arguments of a Kakao message to strings', async () => {
  const shareTemplate = jest.fn();
  jest.mocked(requireNativeModule).mockReturnValue({ shareTemplate });
  await shareKakaoMessage({
    templateId: '71',
    templateArgs: { price: 9900 as never, name: '', friend: undefined },
    serverCallbackArgs: { userId: 'me' },
  });
  expect(shareTemplate).toHaveBeenCalledWith(71, { price: '9900', name: '' }, { userId: 'me' });
});
