import { requireNativeModule } from 'expo';
import { Contact } from 'expo-contacts';
import * as ImagePicker from 'expo-image-picker';
import * as Linking from 'expo-linking';
import * as Location from 'expo-location';
import { AppState, BackHandler, Share } from 'react-native';
import appsFlyer from 'react-native-appsflyer';
import { OneSignal } from 'react-native-onesignal';
import { onAppStateChange } from './appState';
import { configureAttribution, startAttribution } from './attribution';
import { onBackKey } from './backKey';
import { readContacts } from './contacts';
import { sendKakaoMessage } from './kakaoShare';
import { getInitialLink, onLink } from './links';
import { currentPosition } from './location';
import { pickPictures } from './picturePicker';
import { onPushClick, setPushOptIn, startPush } from './push';
import { shareText } from './shareSheet';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), requireNativeModule: jest.fn() }));
jest.mock('./kakao', () => ({ prepareKakao: async () => {} }));
jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));
jest.mock('react-native-appsflyer', () => ({
  initSdk: jest.fn(),
  onDeepLink: jest.fn(),
  onInstallConversionData: jest.fn(),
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
}));
jest.mock('expo-location', () => ({
  Accuracy: {},
  getLastKnownPositionAsync: jest.fn(),
  getCurrentPositionAsync: jest.fn(),
}));
jest.mock('react-native-onesignal', () => ({
  LogLevel: {},
  OneSignal: {
    Debug: { setLogLevel: () => {} },
    Notifications: { addEventListener: jest.fn(), removeEventListener: jest.fn() },
    initialize: () => {},
    setConsentRequired: () => {},
    User: { pushSubscription: { optIn: jest.fn(), optOut: jest.fn() } },
  },
}));

type Listener = (event: unknown) => unknown;

/** Stands for a package that listeners can be added to, and taken from by what adding them gives. */
function source(add: (name: never, listener: never) => unknown) {
  const listeners = new Set<Listener>();
  jest.mocked(add).mockImplementation(((_name: string, listener: Listener) => {
    listeners.add(listener);
    return { remove: () => listeners.delete(listener) };
  }) as never);
  return { listeners, tell: (event: unknown) => [...listeners].map((hear) => hear(event)) };
}

describe('who listens hears what the package tells, until they have heard enough', () => {
  const notified = (additionalData?: object) => ({ notification: { additionalData } });
  test.each<[string, (hear: jest.Mock) => () => void, () => ReturnType<typeof source>, unknown[]]>([
    [
      'the back key',
      onBackKey,
      () => source(jest.spyOn(BackHandler, 'addEventListener') as never),
      [undefined, undefined],
    ],
    [
      'the state of the application',
      onAppStateChange,
      () => source(jest.spyOn(AppState, 'addEventListener') as never),
      ['background', 'background'],
    ],
    [
      'links',
      onLink,
      () => source(Linking.addEventListener as never),
      [{ url: 'zumivo://a' }, 'zumivo://a'],
    ],
    [
      'pressed notifications',
      onPushClick,
      () => {
        startPush('id');
        const { addEventListener, removeEventListener } = OneSignal.Notifications;
        const { listeners, tell } = source(addEventListener as never);
        jest
          .mocked(removeEventListener)
          .mockImplementation((_name, listener) => void listeners.delete(listener as Listener));
        return { listeners, tell };
      },
      [notified({ url: 'zumivo://a' }), { url: 'zumivo://a' }],
    ],
  ])('%s', (_name, subscribe, open, [event, heard]) => {
    const { listeners, tell } = open();
    const hear = jest.fn(() => true);
    const stop = subscribe(hear);
    const answers = tell(event);
    expect(hear.mock.calls).toEqual([[heard]]);
    if (subscribe === onBackKey) expect(answers).toEqual([true]);
    stop();
    expect(listeners.size).toBe(0);
  });
});

test('the link that launched the application is given, and forgotten for the next start', async () => {
  jest.mocked(Linking.getLinkingURL).mockReturnValue('zumivo://a');
  expect(await getInitialLink()).toBe('zumivo://a');
  expect(Linking.clearInitialURL).toHaveBeenCalledTimes(1);
});

test('the phone book gives numbers, not what they are called', async () => {
  jest.mocked(Contact.getAllDetails).mockResolvedValue([
    { givenName: '민지', familyName: null, phones: [{ label: 'mobile', number: '01011112222' }] },
    { givenName: null, familyName: '김' },
  ] as never);
  expect(await readContacts()).toEqual([
    {
      givenName: '민지',
      familyName: '',
      phoneNumbers: [{ label: 'mobile', number: '01011112222' }],
    },
    { givenName: '', familyName: '김', phoneNumbers: [] },
  ]);
});

test.each([
  ['a recent', Location.getLastKnownPositionAsync],
  ['a fresh', Location.getCurrentPositionAsync],
])('%s position keeps latitude and longitude apart', async (_name, find) => {
  const coords = { latitude: 37.5, longitude: 127, accuracy: 10 };
  jest.mocked(find).mockResolvedValue({ coords } as never);
  expect(await currentPosition()).toEqual({ latitude: 37.5, longitude: 127 });
});

test.each([
  [Share.sharedAction, true],
  [Share.dismissedAction, false],
])('a text counts as shared when the system says so: %s', async (action, isShared) => {
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action });
  expect(await shareText('https://links.example/a', '주미보')).toBe(isShared);
  expect(share).toHaveBeenCalledWith({ message: 'https://links.example/a', title: '주미보' });
});

test('who wants no notifications any more gets none, and gets them again when they like', () => {
  startPush('id');
  const { optIn, optOut } = OneSignal.User.pushSubscription;
  const asked = () => [optIn, optOut].map((ask) => jest.mocked(ask).mock.calls.length);
  setPushOptIn(false);
  expect(asked()).toEqual([0, 1]);
  setPushOptIn(true);
  expect(asked()).toEqual([1, 1]);
});

test('a link that led here is told apart from one that led to the installation, as long as the service runs', () => {
  const listeners = new Map<string, Listener>();
  for (const name of ['onDeepLink', 'onInstallConversionData'] as const)
    jest.mocked(appsFlyer[name]).mockImplementation(((listener: Listener) => {
      listeners.set(name, listener);
      return () => listeners.delete(name);
    }) as never);
  configureAttribution({ devKey: 'key', linkTemplateId: 'template' });
  const heard: unknown[] = [];
  const stop = startAttribution(
    (event) => heard.push(['link', event]),
    (event) => heard.push(['installation', event]),
  );
  listeners.get('onDeepLink')!('a');
  listeners.get('onInstallConversionData')!('b');
  expect(heard).toEqual([
    ['link', 'a'],
    ['installation', 'b'],
  ]);
  expect(jest.mocked(appsFlyer.stop).mock.lastCall![0]).toBe(false);
  stop();
  expect(listeners.size).toBe(0);
  expect(jest.mocked(appsFlyer.stop).mock.lastCall![0]).toBe(true);
});

test('a message to friends fills its gaps with text, and tells our server apart from them', async () => {
  const shareTemplate = jest.fn();
  jest.mocked(requireNativeModule).mockReturnValue({ shareTemplate });
  await sendKakaoMessage({
    templateId: '71',
    templateArgs: { price: 9900 as never, name: '', friend: undefined },
    serverCallbackArgs: { userId: 'me' },
  });
  expect(shareTemplate).toHaveBeenCalledWith(71, { price: '9900', name: '' }, { userId: 'me' });
});

test('a chosen picture is sent as the file that lies on the device', async () => {
  const choose = jest.mocked(ImagePicker.launchImageLibraryAsync);
  const assets = [
    { uri: 'file:///cache/1.png', mimeType: 'image/png', fileName: '가방.png' },
    { uri: 'file:///cache/2.jpg' },
  ];
  choose.mockResolvedValueOnce({ canceled: false, assets } as never);
  expect(await pickPictures({ multiple: true, maxFiles: 4 })).toMatchObject([
    { sourceUri: 'file:///cache/1.png', mime: 'image/png', filename: '가방.png' },
    { sourceUri: 'file:///cache/2.jpg', mime: 'image/jpeg', filename: '2.jpg' },
  ]);
  expect(choose.mock.lastCall![0]).toMatchObject({
    allowsMultipleSelection: true,
    selectionLimit: 4,
  });
  choose.mockResolvedValueOnce({ canceled: true, assets: null });
  expect(await pickPictures({ width: 300, height: 200, cropping: true })).toEqual([]);
  expect(choose.mock.lastCall![0]).toMatchObject({ allowsEditing: true, aspect: [300, 200] });
});
