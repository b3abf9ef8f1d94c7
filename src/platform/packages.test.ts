import { Contact } from 'expo-contacts';
import * as Linking from 'expo-linking';
import * as Location from 'expo-location';
import { AppState, BackHandler, Share } from 'react-native';
import { OneSignal } from 'react-native-onesignal';
import { onAppStateChange } from './appState';
import { onBackKey } from './backKey';
import { readContacts } from './contacts';
import { getInitialLink, onLink } from './links';
import { currentPosition } from './location';
import { onPushClick, startPush } from './push';
import { shareText } from './shareSheet';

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
