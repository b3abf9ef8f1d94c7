/** Rejects URLs such as `javascript:…`, which could run scripts in the browser build of the app. */
export const isHttpUrlOrPath = (url = '') => /^(https?:\/)?\//i.test(url);
