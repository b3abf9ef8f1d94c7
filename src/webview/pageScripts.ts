/** Notifies the app of each navigation inside a document, which triggers no load event. */
export const DEFAULT_INJECTED_JAVASCRIPT = `(() => {
  const tell = () => window.ReactNativeWebView.postMessage('navigationStateChange');
  for (const name of ['pushState', 'replaceState']) {
    const change = history[name];
    history[name] = function () {
      const result = change.apply(this, arguments);
      tell();
      return result;
    };
  }
  window.addEventListener('popstate', tell);
})(); true;`;
