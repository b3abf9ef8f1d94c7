/** Posts a message when a page changes its URL without a reload. */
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
