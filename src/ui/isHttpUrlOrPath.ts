/** In the browser build, a page with a URL such as `javascript:…` could run scripts in the app's own page. */
export const isHttpUrlOrPath = (url = '') => /^(https?:\/)?\//i.test(url);
