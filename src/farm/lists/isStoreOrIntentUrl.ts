const stores = ['apps.apple.com', 'itunes.apple.com', 'play.google.com/store', 'onelink.me'];

/** Recognizes links to app stores, and Android intents ("intent://…"). */
export const isStoreOrIntentUrl = (url: string) =>
  /^(intent|market):\/\//.test(url) || stores.some((store) => url.includes(store));
