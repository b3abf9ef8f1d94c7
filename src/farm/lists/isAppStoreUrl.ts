const stores = ['apps.apple.com', 'itunes.apple.com', 'play.google.com/store', 'onelink.me'];

/** Returns whether a URL leads to an app's store page, or is an Android intent ("intent://…"). */
export const isAppStoreUrl = (url: string) =>
  /^(intent|market):\/\//.test(url) || stores.some((store) => url.includes(store));
