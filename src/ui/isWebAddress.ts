/** Anything else in a web view, such as a script, would run beside the application. */
export const isWebAddress = (address = '') => /^(https?:\/)?\//i.test(address);
