const stores = ['apps.apple.com', 'itunes.apple.com', 'play.google.com/store', 'onelink.me'];

/** Leads to an application or to where one gets it. */
export const isAppStoreUrl = (url: string) =>
  /^(intent|market):\/\//.test(url) || stores.some((store) => url.includes(store));
