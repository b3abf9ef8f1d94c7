import { performance } from 'node:perf_hooks';
import vm from 'node:vm';

/** Every view has this place: enough for a list to draw its first rows. */
const place = { x: 0, y: 0, width: 390, height: 600 };
const sides = Object.values(place);
const screen = { width: 390, height: 844, scale: 2, fontScale: 1 };
function noAnswer() {}

/** A native module that has everything and does nothing, but for what is given. */
const moduleWith = (known) =>
  new Proxy(known, {
    get(_module, name) {
      if (name in known) return known[name];
      if (name === 'getConstants') return () => ({});
      return name === 'then' || typeof name === 'symbol' ? undefined : process.env.LOG ? function (...a) { console.log('NATIVE', name, ...a.map(x => typeof x)) } : noAnswer;
    },
  });

class EventEmitter {
  addListener = () => ({ remove: noAnswer });
  removeListener = noAnswer;
  removeAllListeners = noAnswer;
}

class NativeResponse extends EventEmitter {
  get status() {
    return this.answer.status;
  }
  get url() {
    return this.answer.url;
  }
  get _rawHeaders() {
    return [...this.answer.headers];
  }
  text = () => this.answer.text();
  arrayBuffer = () => this.answer.arrayBuffer();
}

class NativeRequest extends EventEmitter {
  ending = new AbortController();
  constructor(response) {
    super();
    this.response = response;
  }
  async start(address, { method, headers, redirect }, body) {
    if (process.env.LOG) console.log(method, address);
    const { signal } = this.ending;
    this.response.answer = await fetch(address, { method, headers, redirect, body, signal });
  }
  cancel = () => this.ending.abort();
}

/** Runs React's work between other things, as the phone does. */
const scheduler = {
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_now: () => performance.now(),
  unstable_requestPaint: noAnswer,
  unstable_shouldYield: () => false,
  unstable_scheduleCallback(_priority, work) {
    const task = { work };
    const run = () => {
      task.work = task.work?.(false);
      if (task.work) setImmediate(run);
    };
    setImmediate(run);
    return task;
  },
  unstable_cancelCallback(task) {
    task.work = undefined;
  },
};

/** Draws into plain records. What the phone would refuse to draw is a failure. */
const drawing = (fail) => {
  let tell;
  const roots = new Map();
  const laidOut = new Set();
  const add = (parent, child) => {
    if (child.name === 'RCTRawText' && !parent.name.endsWith('Text'))
      fail(`draws the text "${child.props.text}" outside a text`);
    parent.children.push(child);
  };
  const layOut = ({ tag, props, instance, children }) => {
    if (props?.onLayout && !laidOut.has(tag)) {
      laidOut.add(tag);
      tell(instance, 'topLayout', { layout: place });
    }
    children.forEach(layOut);
  };
  const textsIn = ({ name, props, children }) =>
    name === 'RCTRawText' ? [props.text] : children.flatMap(textsIn);

  return {
    texts: () => [...roots.values()].flat().flatMap(textsIn),
    manager: moduleWith({
      createNode: (tag, name, _root, props, instance) => ({ tag, name, props, instance, children: [] }),
      cloneNodeWithNewChildren: (node, children = []) => ({ ...node, children }),
      cloneNodeWithNewProps: (node, props) => ({ ...node, props: { ...node.props, ...props } }),
      cloneNodeWithNewChildrenAndProps: (node, ...given) => ({
        ...node,
        props: { ...node.props, ...given.at(-1) },
        children: given.length > 1 ? given[0] : [],
      }),
      createChildSet: () => [],
      appendChild: add,
      appendChildToSet: (set, child) => set.push(child),
      completeRoot(root, set) {
        roots.set(root, set);
        setImmediate(() => set.forEach(layOut));
      },
      registerEventHandler: (handler) => {
        tell = handler;
      },
      unstable_getCurrentEventPriority: () => 32,
    }),
  };
};

/**
 * A phone without a phone: runs the Android bundle and answers in the place of the native side. `stored` is what the
 * device keeps, `link` what the application is launched with.
 */
export function startProgram(bundle, { origin, stored, link, fail }) {
  const launch = { link };
  const { manager, texts } = drawing(fail);
  const modules = {
    PlatformConstants: { getConstants: () => ({ Version: 34, reactNativeVersion: { major: 0, minor: 85, patch: 3 } }) },
    DeviceInfo: { getConstants: () => ({ Dimensions: { window: screen, screen } }) },
    AppState: { getConstants: () => ({ initialAppState: 'active' }) },
    NativeMicrotasksCxx: { queueMicrotask },
    ExceptionsManager: { reportException: ({ message, stack }) => fail(message, stack) },
    PlatformLocalStorage: {
      multiGet: (keys, done) => done(null, keys.map((key) => [key, stored.get(key) ?? null])),
      multiSet(pairs, done) {
        for (const [key, value] of pairs) stored.set(key, value);
        done(null);
      },
      multiRemove(keys, done) {
        for (const key of keys) stored.delete(key);
        done(null);
      },
    },
    NativeDOMCxx: {
      measure: (_node, done) => done(...sides, 0, 0),
      measureInWindow: (_node, done) => done(...sides),
      measureLayout: (_node, _other, _fail, done) => done(...sides),
      getBoundingClientRect: () => sides,
    },
    RNCSafeAreaContext: { getConstants: () => ({ initialWindowMetrics: { insets: { top: 24, right: 0, bottom: 24, left: 0 }, frame: place } }) },
    NativeRNFBTurboApp: {
      getConstants: () => ({ NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }] }),
    },
    NativeRNFBTurboCrashlytics: { log: noAnswer },
    NativeRNFBTurboAnalytics: { logEvent: noAnswer },
  };
  const expoModules = {
    ExpoClipboard: { getStringAsync: async () => '' },
    ExpoCrypto: { getRandomValues: (bytes) => crypto.getRandomValues(bytes), randomUUID: () => crypto.randomUUID() },
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoApplication: {
      nativeApplicationVersion: '8.6.0',
      getInstallationTimeAsync: async () => Date.now(),
      getInstallReferrerAsync: async () => '',
    },
    ExpoLinking: {
      getLinkingURL: () => launch.link ?? null,
      clearInitialURL() {
        launch.link = undefined;
      },
    },
    ExpoUpdates: { isEnabled: false, manifestString: '' },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key) => stored.get(key) ?? null,
      setValueWithKeyAsync: async (value, key) => void stored.set(key, value),
      deleteValueWithKeyAsync: async (key) => void stored.delete(key),
    },
  };
  const context = vm.createContext();
  const program = vm.runInContext('globalThis', context);
  Object.assign(program, {
    console: process.env.LOG ? console : moduleWith({}),
    location: { origin },
    setTimeout, clearTimeout, setInterval, clearInterval,
    requestAnimationFrame: (draw) => setImmediate(() => draw(performance.now())),
    cancelAnimationFrame: clearImmediate,
    TextEncoder,
    RN$Bridgeless: true,
    RN$registerCallableModule: noAnswer,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    __turboModuleProxy: (name) => (modules[name] = moduleWith(modules[name] ?? {})),
    nativeModuleProxy: {},
    nativeFabricUIManager: manager,
    nativeRuntimeScheduler: scheduler,
    expo: {
      EventEmitter, NativeModule: EventEmitter, SharedObject: EventEmitter, SharedRef: EventEmitter,
      modules: new Proxy(expoModules, {
        get: (_modules, name) =>
          name === 'NativeModulesProxy' ? undefined : (expoModules[name] = moduleWith(Object.assign(new EventEmitter(), expoModules[name]))),
      }),
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    },
  });
  vm.runInContext(bundle, context, { filename: 'bundle' });
  return {
    texts,
    stack: program.__r(Number(bundle.match(/exports\.mainStack = [^]*?\n},(\d+),/)[1])).mainStack,
    open: (root) => program.RN$AppRegistry.runApplication('main', { rootTag: root, initialProps: {}, fabric: true }),
    close: (root) => program.RN$stopSurface(root),
  };
}
