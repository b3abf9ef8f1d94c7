/*
 * `createHtmlResponse` puts this script into its pages. The browser build shows pages in an iframe, where this script
 * reports the URL and messages to the app. On phones, the web view reports them, and this script does nothing.
 */
((appOrigin) => {
  // Another website that embeds the page must not be able to send commands.
  if (window.parent === window || (window.location.ancestorOrigins?.[0] ?? appOrigin) !== appOrigin)
    return;

  const { navigation } = window;
  const settings = JSON.parse(window.name || '{}');
  let isStepRequested = false;
  let isRestoring = false;
  let allowedAddress;

  const notifyApp = (eventName, fields) =>
    window.parent.postMessage(
      {
        webView: eventName,
        url: window.location.href,
        title: document.title,
        entry: navigation?.currentEntry?.key,
        hasReplaced: navigation?.activation?.navigationType === 'replace',
        canGoBack: Boolean(navigation?.canGoBack),
        canGoForward: Boolean(navigation?.canGoForward),
        ...fields,
      },
      appOrigin,
    );

  const run = (script) => {
    const element = document.createElement('script');
    element.textContent = script;
    document.documentElement.append(element);
    element.remove();
  };

  const commands = {
    post: (data) => document.dispatchEvent(new MessageEvent('message', { data })),
    run,
    go: (steps) => window.history.go(steps),
    load: (address) => {
      allowedAddress = address;
      window.location.href = address;
    },
    reload: () => window.location.reload(),
    stop: () => window.stop(),
  };

  window.ReactNativeWebView = {
    postMessage: (data) => notifyApp('message', { data: String(data) }),
  };
  if (settings.userAgent) {
    Object.defineProperty(navigator, 'userAgent', { value: settings.userAgent });
  }

  window.addEventListener('message', (event) => {
    if (event.source !== window.parent || event.origin !== appOrigin || !event.data?.webViewOrder)
      return;
    event.stopImmediatePropagation();
    commands[event.data.webViewOrder](event.data.value);
  });
  window.addEventListener('keyup', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented) notifyApp('backKey');
  });
  window.addEventListener('load', () => notifyApp('loaded'));

  for (const name of ['back', 'forward', 'go']) {
    const step = window.history[name].bind(window.history);
    window.history[name] = (...steps) => {
      isStepRequested = true;
      step(...steps);
    };
  }

  /*
   * The app decides what the browser's back button does. If the button goes back within a page, this script undoes that
   * and notifies the app.
   */
  const hide = (event) => isRestoring && event.stopImmediatePropagation();
  window.addEventListener('popstate', hide);
  window.addEventListener('hashchange', hide);

  navigation?.addEventListener('navigate', (event) => {
    const { destination, navigationType } = event;
    if (navigationType === 'traverse') {
      const isBackButton = !isStepRequested && destination.index < navigation.currentEntry.index;
      isStepRequested = false;
      if (!isBackButton || !destination.sameDocument || isRestoring) return;
      isRestoring = true;
      const { key } = navigation.currentEntry;
      setTimeout(async () => {
        await navigation.traverseTo(key).finished;
        setTimeout(() => {
          isRestoring = false;
          notifyApp('backKey');
        }, 50);
      });
      return;
    }
    const isOtherPage = !destination.sameDocument && navigationType !== 'reload';
    if (!isOtherPage || !event.cancelable || event.formData) return;
    if (destination.url === allowedAddress) {
      allowedAddress = undefined;
      return;
    }
    event.preventDefault();
    notifyApp('asked', { target: destination.url });
  });
  navigation?.addEventListener('currententrychange', () => !isRestoring && notifyApp('moved'));

  /* The app decides whether and where to open the link. */
  window.open = (address) => {
    notifyApp('opened', { target: new URL(address, document.baseURI).href });
    return null;
  };
  document.addEventListener('click', (event) => {
    const link = event.target.closest?.('a[target="_blank"]');
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    window.open(link.href);
  });

  notifyApp('started');
  if (settings.firstScript) run(settings.firstScript);
})(SHOP);
