/** Anything else in a web view, such as a script, would run beside the application. */
export const isHttpUrlOrPath = (url = '') => /^(https?:\/)?\//i.test(url);
