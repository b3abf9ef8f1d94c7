const stores = ['apps.apple.com', 'itunes.apple.com', 'play.google.com/store', 'onelink.me'];

/** Leads to an application or to where one gets it. */
export const isAppStoreUrl = (address: string) =>
  /^(intent|market):\/\//.test(address) || stores.some((store) => address.includes(store));
