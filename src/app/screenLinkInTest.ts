/** For tests only: a link that opens a screen of the shop. */
export const createScreenLink = (screen: string, params: object = {}) =>
  `zumivo://appLink/?shareType=GeneralScreenNavigator&screen=${screen}&params=${encodeURIComponent(JSON.stringify(params))}`;
