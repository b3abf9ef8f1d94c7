/** In a web view, URLs such as `javascript:…` could run scripts in the app's own page. */
export const isHttpUrlOrPath = (url = '') => /^(https?:\/)?\//i.test(url);
