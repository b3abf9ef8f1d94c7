import vm from 'node:vm';

const display = { width: 390, height: 844, scale: 2, fontScale: 1 };
/** A fake layout for views, because a list without a size renders no rows. */
const viewFrame = { x: 0, y: 0, width: 390, height: 600 };

/** Not an arrow function, because some native exports are classes and are called with `new`. */
function doNothing() {}

const nativeModule = (functions = {}) =>
  new Proxy(functions, {
    get(_given, name) {
      if (name in functions) return functions[name];
      if (name === 'getConstants') return () => ({});
      return name === 'then' || typeof name === 'symbol' ? undefined : doNothing;
    },
  });

const constants = (values) => ({ getConstants: () => values });

class EventEmitter {
  addListener = () => ({ remove: doNothing });
  removeListener = doNothing;
  removeAllListeners = doNothing;
}

/** Counts pending renders and requests. */
class WorkTracker {
  count = 0;
  async track(work) {
    this.count++;
    try {
      return await work;
    } finally {
      this.count--;
    }
  }
}

const createNetwork = (work) => {
  class NativeResponse extends EventEmitter {
    text = async () => new TextDecoder().decode(this.body);
    arrayBuffer = async () => this.body;
  }
  class NativeRequest extends EventEmitter {
    abortController = new AbortController();
    constructor(response) {
      super();
      this.response = response;
    }
    start = (address, { method, headers, redirect }, body) =>
      work.track(this.send(address, { method, headers, redirect, body }));
    async send(address, request) {
      const response = await fetch(address, { ...request, signal: this.abortController.signal });
      const { status, url, headers } = response;
      const fields = { status, url, _rawHeaders: [...headers], body: await response.arrayBuffer() };
      // Not `Object.assign`, because the response has only getters for these fields.
      for (const [name, value] of Object.entries(fields))
        Object.defineProperty(this.response, name, { value });
    }
    cancel = () => this.abortController.abort();
  }
  return { NativeRequest, NativeResponse };
};

const createScheduler = (work) => ({
  unstable_ImmediatePriority: 1,
  unstable_UserBlockingPriority: 2,
  unstable_NormalPriority: 3,
  unstable_LowPriority: 4,
  unstable_IdlePriority: 5,
  unstable_getCurrentPriorityLevel: () => 3,
  unstable_now: () => performance.now(),
  unstable_requestPaint: doNothing,
  unstable_shouldYield: () => false,
  unstable_scheduleCallback(_priority, step) {
    const task = { step };
    const run = async () => {
      while (task.step) {
        await new Promise(setImmediate);
        task.step = task.step?.(false);
      }
    };
    work.track(run());
    return task;
  },
  unstable_cancelCallback(task) {
    task.step = undefined;
  },
});

/**
 * Replaces the native renderer. Fails for text outside a text element, because such text crashes the app on a phone.
 */
const createRenderer = (fail) => {
  let dispatchEvent = doNothing;
  let views = [];
  const laidOutTags = new Set();
  const layOut = ({ tag, name, props, instance, children }, parent) => {
    if (props?.onLayout && !laidOutTags.has(tag)) {
      laidOutTags.add(tag);
      // Makes the content of a scroll view tall, because a list loads pages until its content fills the screen.
      const height = viewFrame.height * (parent === 'RCTScrollView' ? 20 : 1);
      dispatchEvent(instance, 'topLayout', { layout: { ...viewFrame, height } });
    }
    for (const child of children) layOut(child, name);
  };
  const tapText = (text, { name, props, instance, children }) => {
    if (name === 'RCTRawText') return props.text === text;
    const hasText = children.map((child) => tapText(text, child)).includes(true);
    // Taps every element around the text, because any of them can be the button.
    if (hasText) dispatchEvent(instance, 'topClick', {});
    return hasText;
  };
  const native = nativeModule({
    createNode: (tag, name, _root, props, instance) => ({
      tag,
      name,
      props,
      instance,
      children: [],
    }),
    // React adds the children with `appendChild`.
    cloneNodeWithNewChildren: (view) => ({ ...view, children: [] }),
    cloneNodeWithNewProps: (view, props) => ({ ...view, props: { ...view.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (view, props) => ({
      ...view,
      props: { ...view.props, ...props },
      children: [],
    }),
    appendChild(view, child) {
      if (child.name === 'RCTRawText' && !view.name.endsWith('Text'))
        fail(`"${child.props.text}" is outside a text element`);
      view.children.push(child);
    },
    createChildSet: () => [],
    appendChildToSet: (set, child) => set.push(child),
    completeRoot(_root, set) {
      views = set;
      setImmediate(() => {
        if (views === set) for (const view of set) layOut(view);
      });
    },
    registerEventHandler(handler) {
      dispatchEvent = handler;
    },
    unstable_getCurrentEventPriority: () => 32,
  });
  return {
    native,
    press(text) {
      for (const view of views) tapText(text, view);
    },
  };
};

// Keeps `LoadMoreMarker` off the screen. Otherwise, lists would load page after page.
const getFrame = ({ props }) =>
  Object.values(props?.top < 0 ? { ...viewFrame, y: -viewFrame.height * 2 } : viewFrame);
const measures = {
  measure: (view, callback) => callback(...getFrame(view), 0, 0),
  measureInWindow: (view, callback) => callback(...getFrame(view)),
  measureLayout: (view, _other, _fail, callback) => callback(...getFrame(view)),
  getBoundingClientRect: () => Object.values(viewFrame),
};

const createStorage = (stored) => ({
  multiGet: (names, callback) =>
    callback(
      null,
      names.map((name) => [name, stored.get(name) ?? null]),
    ),
  multiSet(pairs, callback) {
    for (const [name, value] of pairs) stored.set(name, value);
    callback(null);
  },
  multiRemove(names, callback) {
    for (const name of names) stored.delete(name);
    callback(null);
  },
});

/**
 * Runs the Android bundle in Node.js with fake native modules. `fail` receives each reported JavaScript error.
 * `restart` is called to install an over-the-air update.
 */
export function startProgram(bundle, { origin, stored, link = null, fail, restart }) {
  const work = new WorkTracker();
  const renderer = createRenderer(fail);
  const callableModules = new Map();
  let launchLink = link;
  const sharedByKakao = [];
  let isKakaoStarted = false;
  let onNotificationClick = doNothing;
  const dialogs = [];
  let isUpdateDownloaded = false;
  const modules = {
    PlatformConstants: constants({
      Version: 34,
      reactNativeVersion: { major: 0, minor: 85, patch: 3 },
    }),
    DeviceInfo: constants({ Dimensions: { window: display, screen: display } }),
    AppState: constants({ initialAppState: 'active' }),
    RNCSafeAreaContext: constants({
      initialWindowMetrics: {
        insets: { top: 24, right: 0, bottom: 24, left: 0 },
        frame: viewFrame,
      },
    }),
    NativeRNFBTurboApp: constants({
      NATIVE_FIREBASE_APPS: [{ appConfig: { name: '[DEFAULT]' }, options: {} }],
    }),
    NativeRNFBTurboAnalytics: { logEvent: doNothing },
    NativeRNFBTurboCrashlytics: { log: doNothing },
    NativeDOMCxx: measures,
    NativeMicrotasksCxx: { queueMicrotask },
    DialogManagerAndroid: {
      getConstants: () => ({ buttonClicked: 'clicked', buttonPositive: -1 }),
      showAlert: (_words, _fail, answer) => dialogs.push(() => answer('clicked', -1)),
    },
    // Kakao's functions finish asynchronously, as on a phone.
    RNCKakaoCore: {
      initializeKakaoSDK: () =>
        setImmediate(() => {
          isKakaoStarted = true;
        }),
    },
    RNCKakaoUser: {
      isKakaoTalkLoginAvailable: () => new Promise((callback) => setImmediate(callback, true)),
    },
    ExceptionsManager: { reportException: ({ message }) => fail(message) },
    OneSignal: {
      onNotificationClicked(listener) {
        onNotificationClick = listener;
      },
    },
    PlatformLocalStorage: createStorage(stored),
  };
  const expoModules = {
    ExpoApplication: {
      nativeApplicationVersion: '8.6.0',
      getInstallationTimeAsync: async () => Date.now(),
      getInstallReferrerAsync: async () => '',
    },
    ExpoClipboard: { getStringAsync: async () => '' },
    ExpoCrypto: { getRandomValues: (bytes) => crypto.getRandomValues(bytes) },
    ExpoFetchModule: createNetwork(work),
    ExpoLinking: {
      getLinkingURL: () => launchLink,
      clearInitialURL() {
        launchLink = null;
      },
    },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (name) => stored.get(name) ?? null,
      setValueWithKeyAsync: async (value, name) => void stored.set(name, value),
      deleteValueWithKeyAsync: async (name) => void stored.delete(name),
    },
    ExpoUpdates: {
      isEnabled: Boolean(restart),
      manifestString: '',
      checkForUpdateAsync: async () => ({ isAvailable: true }),
      async fetchUpdateAsync() {
        isUpdateDownloaded = true;
        return { isNew: true };
      },
      reload: async () => isUpdateDownloaded && restart(),
    },
    KakaoShare: {
      async shareTemplate(...message) {
        if (!isKakaoStarted) throw new Error("Kakao's SDK has not started");
        sharedByKakao.push(message);
      },
    },
  };

  const timers = new Set();
  const trackTimers =
    (set) =>
    (callback, ms, ...values) => {
      const timer = set(callback, ms, ...values);
      timers.add(timer);
      return timer;
    };
  const context = vm.createContext({
    console: nativeModule(),
    // The app uses the local backend at this origin (see `AppConfig`).
    location: { origin },
    TextEncoder,
    setTimeout: trackTimers(setTimeout),
    clearTimeout,
    setInterval: trackTimers(setInterval),
    clearInterval,
    requestAnimationFrame: (draw) => setTimeout(() => draw(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    RN$Bridgeless: true,
    RN$registerCallableModule: (name, module) => callableModules.set(name, module),
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    __turboModuleProxy: (name) => nativeModule(modules[name]),
    nativeModuleProxy: {},
    nativeFabricUIManager: renderer.native,
    nativeRuntimeScheduler: createScheduler(work),
    expo: {
      EventEmitter,
      NativeModule: EventEmitter,
      SharedObject: EventEmitter,
      SharedRef: EventEmitter,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
      modules: new Proxy(expoModules, {
        get: (_modules, name) =>
          name === 'NativeModulesProxy'
            ? undefined
            : nativeModule(Object.assign(new EventEmitter(), expoModules[name])),
      }),
    },
  });
  vm.runInContext(bundle, context, { filename: 'bundle' });

  const dispatchEvent = (event, data) =>
    callableModules.get('RCTDeviceEventEmitter')().emit(event, data);
  return {
    /** Returns what the app's code exports under this name. */
    exported(name) {
      const [, id] = bundle.match(new RegExp(`exports\\.${name} = [^]*?\\n},(\\d+),`));
      return context.__r(Number(id))[name];
    },
    open(window, newLink = launchLink) {
      launchLink = newLink;
      context.RN$AppRegistry.runApplication('main', {
        rootTag: window,
        initialProps: {},
        fabric: true,
      });
    },
    close: (window) => context.RN$stopSurface(window),
    /** Stops the timers, which would otherwise run during the next test. */
    end: () => timers.forEach(clearTimeout),
    receive: (url) => dispatchEvent('url', { url }),
    press: renderer.press,
    confirm: () => dialogs.pop()?.(),
    tapNotification: (url) => onNotificationClick({ notification: { additionalData: { url } } }),
    /** "background": the user leaves the app. "active": the user returns. */
    turn: (state) => dispatchEvent('appStateDidChange', { app_state: state }),
    sharedByKakao,
    isBusy: () => work.count > 0,
    advanceTime: (ms) =>
      vm.runInContext(`Date.now = ((now) => () => now() + ${ms})(Date.now)`, context),
  };
}
