import { configure, type RenderResult, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import type { AlertButton, AppStateStatus } from 'react-native';
import { setDateOffset } from '../../backend/setDateOffset';
import type { testBackend } from '../../backend/startTestBackend';
import { AppConfig } from '../config/AppConfig';
import { outcomeUnknownMs, type timeouts } from '../net/timeouts';
import { deviceKeys } from '../platform/deviceKeys';

type TestBackend = ReturnType<typeof testBackend>;
type Words = string | RegExp;

/** A test can run several instances of the app. All of them share these packages. */
const packagesLoadedOnce = [
  '@react-navigation/bottom-tabs',
  '@react-navigation/material-top-tabs',
  '@react-navigation/native',
  '@react-navigation/native-stack',
  '@shopify/flash-list',
  '@tanstack/react-query',
  'expo-image',
  'expo-linear-gradient',
  'lottie-react-native',
  'mobx',
  'mobx-react-lite',
  'react',
  'react/jsx-dev-runtime',
  'react/jsx-runtime',
  'react-native-svg',
  'react-relay',
  'relay-runtime',
];
const packageMocks = Object.fromEntries(
  packagesLoadedOnce.map((name) => {
    const actual = require(name);
    return [name, () => actual];
  }),
);
// Jest compiles the whole app during the first test, which can take minutes.
jest.setTimeout(240_000);

const initialWindowMetrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 24, right: 0, bottom: 0, left: 0 },
};

function createEvents<Event>() {
  const listeners = new Set<(event: Event) => unknown>();
  return {
    addEventListener(_type: string, listener: (event: Event) => unknown) {
      listeners.add(listener);
      return { remove: () => void listeners.delete(listener) };
    },
    emit(event: Event) {
      for (const listener of [...listeners]) listener(event);
    },
    emitUntilHandled: (event: Event) =>
      [...listeners].reverse().some((listener) => listener(event)),
  };
}

interface Dialog {
  title: string;
  message?: string;
  buttons: AlertButton[];
}
const never = new Promise<never>(() => {});

interface Options {
  /** Also renders the home screen and the other tabs, which makes a test slower. */
  hasTabs?: boolean;
  timeoutOverrides?: Partial<typeof timeouts>;
}

/** Simulates a new process of the app. `stored` is the data on the device. */
function startApplication(
  stored: Map<string, string>,
  { hasTabs, timeoutOverrides }: Options,
  link?: string,
) {
  const dialogs: Dialog[] = [];
  const announcements: string[] = [];
  const appState = { ...createEvents<AppStateStatus>(), currentState: 'active' };
  const backKey = createEvents<void>();
  const links = createEvents<{ url: string }>();
  const running = { isOpen: true, isCutOff: (_address: string) => false };
  /** Never resolves after the app has closed, as if the process were killed. */
  const runWhileOpen = async <Value,>(act: () => Value) => (running.isOpen ? act() : never);

  let Root!: ComponentType;
  const { fetch } = globalThis;
  const native = jest.requireActual('react-native');
  const replacements: Record<string, () => object> = {
    ...packageMocks,
    expo: () => ({
      ...jest.requireActual('expo'),
      registerRootComponent: (component: ComponentType) => {
        Root = component;
      },
    }),
    'expo-linking': () => ({
      getLinkingURL: () => link ?? null,
      clearInitialURL: () => {},
      addEventListener: links.addEventListener,
    }),
    'react-native': () =>
      Object.create(native, {
        Alert: {
          value: {
            alert: (title: string, message: string | undefined, buttons: AlertButton[]) =>
              running.isOpen && dialogs.push({ title, message, buttons }),
          },
        },
        AppState: { value: appState },
        BackHandler: { value: backKey },
      }),
    'react-native-safe-area-context': () => ({
      ...jest.requireActual('react-native-safe-area-context'),
      initialWindowMetrics,
    }),
    ...(!hasTabs && {
      './MainBottomTabNavigator': () => ({ MainBottomTabNavigator: () => null }),
    }),
    '../net/send': () => {
      const { send, ...others } = jest.requireActual('../net/send');
      return {
        ...others,
        async send(url: string, options: object) {
          if (running.isCutOff(url)) throw new Error('fetch failed');
          const answer: unknown = await runWhileOpen(() => send(url, options)).catch((error) =>
            runWhileOpen(() => Promise.reject(error)),
          );
          return runWhileOpen(() => answer);
        },
      };
    },
    '../net/timeouts': () => {
      const actual: typeof import('../net/timeouts') = jest.requireActual('../net/timeouts');
      // Raises the default timeout, because requests take longer on slow test machines.
      const changed: typeof timeouts = {
        ...actual.timeouts,
        default: testTimeoutMs,
        ...timeoutOverrides,
      };
      return { ...actual, timeouts: changed };
    },
    '../platform/announce': () => ({ announce: (text: string) => void announcements.push(text) }),
    '../platform/storage': () => ({
      readStored: (key: string) => runWhileOpen(() => stored.get(key) ?? null),
      writeStored: (key: string, text: string) => runWhileOpen(() => void stored.set(key, text)),
      removeStored: (key: string) => runWhileOpen(() => void stored.delete(key)),
      storedKeys: () => runWhileOpen(() => [...stored.keys()]),
    }),
  };
  jest.isolateModules(() => {
    // The test setup mocks these modules, but each app instance needs the real ones.
    jest.dontMock('../stores/createStore').dontMock('../stores/queryClient');
    for (const [name, make] of Object.entries(replacements)) jest.doMock(name, make);
    Object.assign(require('../config/AppConfig').AppConfig, AppConfig);
    // The bundle has to load inside `isolateModules`, so that it uses the modules of this app instance.
    require('./DeferredBundleStore').DeferredBundleStore.setBundle(require('./deferredBundle'));
    require('./entry');
  });
  for (const name of Object.keys(replacements)) jest.dontMock(name);
  // Restores `fetch`, which some packages replace when they load.
  Object.defineProperty(globalThis, 'fetch', { value: fetch, configurable: true, writable: true });
  return { view: render(<Root />), running, dialogs, announcements, appState, backKey, links };
}

type Element = ReturnType<RenderResult['getByText']>;
export const textOf = (element: Element | string): string =>
  typeof element === 'string' ? element : element.children.map(textOf).join('');

/** Returns the text together with its neighbors, for example a label with its value. */
export function containerTextOf(text: Element): string {
  const ownText = textOf(text);
  let container = text;
  while (textOf(container) === ownText) container = container.parent!;
  return textOf(container);
}

const textsIn = (element: Element): string[] =>
  (element.type as unknown) === 'Text'
    ? [textOf(element)]
    : element.children.flatMap((child: Element | string) =>
        typeof child === 'string' ? [] : textsIn(child),
      );
function hasAccessibleName(element: Element, name: Words) {
  const { accessibilityLabel, accessibilityValue } = element.props;
  const label = element.props['aria-label'] ?? accessibilityLabel;
  const labels: string[] = label ? [label, accessibilityValue?.text] : textsIn(element);
  return typeof name === 'string'
    ? labels.includes(name)
    : name.test(labels.filter(Boolean).join(' '));
}

const isDisabled = ({ props }: Element) =>
  props['aria-disabled'] ?? props.accessibilityState?.disabled ?? false;

const scheduler = require('scheduler');
const waitForRender = () =>
  new Promise((done) => scheduler.unstable_scheduleCallback(scheduler.unstable_IdlePriority, done));

/** A generous limit, because starting the whole app can take a while. */
const testTimeoutMs = 60_000;
configure({ asyncUtilTimeout: testTimeoutMs });
async function waitUntil<Found>(
  find: () => Found | undefined | false | Promise<Found | undefined>,
  describe: () => string,
) {
  const end = performance.now() + testTimeoutMs;
  for (;;) {
    const start = performance.now();
    const found = await find();
    if (found) return found;
    const now = performance.now();
    if (now > end) throw new Error(describe());
    // If `find` is slow, waits longer before the next call, to leave processor time to the app.
    await new Promise((done) => setTimeout(done, Math.max(30, 4 * (now - start))));
  }
}

const matches = (text: string | undefined, words: Words) =>
  text !== undefined && (typeof words === 'string' ? text.includes(words) : words.test(text));

const openedPhones: { close: () => void }[] = [];

/** Simulates a phone with the app. A test can use several phones. */
export async function createPhone(
  backend: TestBackend,
  record?: { permanentMarks?: object; [key: string]: unknown },
  options: Options = {},
) {
  const stored = new Map<string, string>();
  const token = () => stored.get(deviceKeys.authToken);
  // biome-ignore lint/suspicious/noExplicitAny: each test knows the fields of its user
  let user: any;
  if (record) {
    // These fields stop the app from showing the onboarding and the request for a review.
    const permanentMarks = {
      onboardingRBSheetOpened: true,
      reviewNudgeModal: { updatedAt: new Date().toISOString() },
      ...record.permanentMarks,
    };
    const session = await backend.simulate('user', { ...record, permanentMarks });
    stored.set(deviceKeys.authToken, session.token);
    user = session.user;
  }
  let app: ReturnType<typeof startApplication>;

  const texts = () =>
    app.view
      .queryAllByText(/./)
      .map(({ props }) => [props.children].flat(9).join(''))
      .join(' | ');
  const describeMissing = (describe: string) => () =>
    `${describe} isn't there. Dialogs: ${JSON.stringify(app.dialogs)}. Texts: ${texts()}`;

  const setAppState = (state: AppStateStatus) => {
    app.appState.currentState = state;
    app.appState.emit(state);
  };

  const pages = () =>
    app.running.isOpen
      ? app.view.UNSAFE_queryAllByType('WebView' as never).map(({ props }) => props)
      : [];

  const phone = {
    user,
    token,
    stored,
    /** Props of the open web views. */
    pages,
    page: () => waitUntil(() => pages().at(-1), describeMissing('A page')),
    fetchAsUser: async (path: string) => (await backend.call('GET', path, undefined, token())).data,
    blockRequests: (isCutOff: (url: string) => boolean) => Object.assign(app.running, { isCutOff }),
    view: () => app.view,
    open(link?: string) {
      app = startApplication(stored, options, link);
      openedPhones.push(phone);
    },
    close() {
      if (!app.running.isOpen) return;
      app.running.isOpen = false;
      app.view.unmount();
    },
    findAll: (name: Words, role = 'button') =>
      app.view
        .queryAllByRole(role as 'button')
        .filter((element) => hasAccessibleName(element, name)),
    find: (name: Words, role?: string) =>
      waitUntil(
        () => phone.findAll(name, role).at(-1),
        describeMissing(`The ${role ?? 'button'} "${name}"`),
      ),
    /** Calls the handler directly. With `fireEvent`, a loading screen would stay suspended. */
    async tap(element: Element, event = 'onPress', ...values: unknown[]) {
      let target = element;
      while (!target.props[event]) target = target.parent!;
      target.props[event](...values);
      await waitForRender();
    },
    async press(name: Words, role?: string) {
      const button = await waitUntil(
        () => phone.findAll(name, role).findLast((element) => !isDisabled(element)),
        describeMissing(`The ${role ?? 'button'} "${name}" to press`),
      );
      await phone.tap(button);
    },
    /** Returns the card's whole text. */
    async pressCard(text: string) {
      const hasText = (card: Element) => textOf(card).includes(text);
      const card = await waitUntil(
        () => app.view.queryAllByTestId('product-card').find(hasText),
        describeMissing(`A product "${text}"`),
      );
      const said = textOf(card);
      await phone.tap(card);
      return said;
    },
    async type(label: Words, text: string) {
      const field = await waitUntil(
        () => app.view.queryAllByLabelText(label).at(-1),
        describeMissing(`${label}`),
      );
      await phone.tap(field, 'onChangeText', text);
    },
    /** Finds the text and waits for pending updates, so that the test can tap right afterwards. */
    async findText(text: Words) {
      const found = await waitUntil(
        () => app.view.queryAllByText(text).at(-1),
        describeMissing(`"${text}"`),
      );
      await waitForRender();
      return found;
    },
    /** Waits for the text on the screen, in a dialog or in an announcement. Each announcement is found only once. */
    async waitForMessage(text: Words) {
      const { view, dialogs, announcements } = app;
      const matchesText = (each: string) => matches(each, text);
      await waitUntil(
        () =>
          view.queryAllByText(text, { exact: false }).length > 0 ||
          dialogs.some(({ title, message }) => matchesText(`${title}\n${message}`)) ||
          announcements.some(matchesText),
        describeMissing(`"${text}"`),
      );
      announcements.splice(
        0,
        announcements.length,
        ...announcements.filter((each) => !matchesText(each)),
      );
    },
    /** Enters the phone number and the code from the text message. */
    async typeNumber(phoneNumber: string) {
      await phone.type('휴대폰 번호', phoneNumber);
      await phone.press('인증번호 받기');
      const code = await waitUntil(async () => {
        const messages: { to: string; code: string }[] = await backend.callLocalApi('outbox');
        return messages.findLast(({ to }) => to === phoneNumber)?.code;
      }, describeMissing('The code'));
      await phone.type('인증 번호', code);
      await phone.press(/인증하기/);
    },
    /** `text` can be any part of the dialog's title or message. */
    async answerDialog(text: Words, button = '확인') {
      const isMatch = ({ title, message }: Dialog) => matches(`${title}\n${message}`, text);
      const dialog = await waitUntil(
        () => app.dialogs.find(isMatch),
        describeMissing(`A dialog "${text}"`),
      );
      app.dialogs.splice(app.dialogs.indexOf(dialog), 1);
      const tappedButton = dialog.buttons.find((each) => each.text === button);
      if (!tappedButton) throw new Error(`"${text}" has no "${button}"`);
      tappedButton.onPress?.();
      await waitForRender();
    },
    pressBack: () => app.backKey.emitUntilHandled(),
    openLink: (url: string) => app.links.emit({ url }),
    /** To simulate that Android kills the app in the background, call `close` after this. */
    moveToBackground: () => setAppState('background'),
    leaveAndReturn() {
      setAppState('background');
      setAppState('active');
    },
  };
  return phone;
}

export const advancePastOutcomeUnknown = () => setDateOffset(outcomeUnknownMs + 10_000);
afterEach(() => {
  for (const phone of openedPhones.splice(0)) phone.close();
  setDateOffset(0);
});
