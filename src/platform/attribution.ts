import appsFlyer from 'react-native-appsflyer';

/** The install's id at the attribution service, or undefined where there is none. */
export const attributionId = (): Promise<string | undefined> =>
  new Promise((done) => appsFlyer.getAppsFlyerUID((error, id) => done(error ? undefined : id)));
