/** Tells the application of every step in a page's own history, which no load goes with. */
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
