/*
 * Hosted pages include this first. In the phone's web view it does nothing. In the browser build, which shows them in a
 * frame, it speaks for them: a frame alone tells its surroundings neither its address nor its messages.
 */
((shop) => {
  // Whoever has the page in a frame could else give it orders, by messages or by the frame's name.
  if (window.parent === window || (window.location.ancestorOrigins?.[0] ?? shop) !== shop) return;

  const { navigation } = window;
  const settings = JSON.parse(window.name || '{}');
  let isStepAsked = false;
  let isReturning = false;
  let allowedAddress;

  const tell = (kind, more) =>
    window.parent.postMessage(
      {
        webView: kind,
        url: window.location.href,
        title: document.title,
        entry: navigation?.currentEntry?.key,
        hasReplaced: navigation?.activation?.navigationType === 'replace',
        canGoBack: Boolean(navigation?.canGoBack),
        canGoForward: Boolean(navigation?.canGoForward),
        ...more,
      },
      shop,
    );

  const run = (script) => {
    const element = document.createElement('script');
    element.textContent = script;
    document.documentElement.append(element);
    element.remove();
  };

  const orders = {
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

  window.ReactNativeWebView = { postMessage: (data) => tell('message', { data: String(data) }) };
  if (settings.userAgent) {
    Object.defineProperty(navigator, 'userAgent', { value: settings.userAgent });
  }

  window.addEventListener('message', (event) => {
    if (event.source !== window.parent || event.origin !== shop || !event.data?.webViewOrder)
      return;
    event.stopImmediatePropagation();
    orders[event.data.webViewOrder](event.data.value);
  });
  window.addEventListener('keyup', (event) => {
    if (event.key === 'Escape' && !event.defaultPrevented) tell('backKey');
  });
  window.addEventListener('load', () => tell('loaded'));

  for (const name of ['back', 'forward', 'go']) {
    const step = window.history[name].bind(window.history);
    window.history[name] = (...steps) => {
      isStepAsked = true;
      step(...steps);
    };
  }

  /*
   * The browser's back button is the application's back key. It takes this page back by itself, which would run a
   * command in the address a second time: the page returns unnoticed, and the application hears of the key.
   */
  const hide = (event) => isReturning && event.stopImmediatePropagation();
  window.addEventListener('popstate', hide);
  window.addEventListener('hashchange', hide);

  navigation?.addEventListener('navigate', (event) => {
    const { destination, navigationType } = event;
    if (navigationType === 'traverse') {
      const isBackButton = !isStepAsked && destination.index < navigation.currentEntry.index;
      isStepAsked = false;
      if (!isBackButton || !destination.sameDocument || isReturning) return;
      isReturning = true;
      const { key } = navigation.currentEntry;
      setTimeout(async () => {
        await navigation.traverseTo(key).finished;
        setTimeout(() => {
          isReturning = false;
          tell('backKey');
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
    tell('asked', { target: destination.url });
  });
  navigation?.addEventListener('currententrychange', () => !isReturning && tell('moved'));

  /* Whether there are further windows, and what they show, is up to the application. */
  window.open = (address) => {
    tell('opened', { target: new URL(address, document.baseURI).href });
    return null;
  };
  document.addEventListener('click', (event) => {
    const link = event.target.closest?.('a[target="_blank"]');
    if (!link || event.defaultPrevented) return;
    event.preventDefault();
    window.open(link.href);
  });

  tell('started');
  if (settings.firstScript) run(settings.firstScript);
})(SHOP);
