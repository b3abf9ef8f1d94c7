/**
 * Builds an app link that opens a screen with JSON parameters.
 */
export const createScreenLink = (screen: string, params: object = {}) =>
  `zumivo://appLink/?shareType=GeneralScreenNavigator&screen=${screen}&params=${encodeURIComponent(JSON.stringify(params))}`;
