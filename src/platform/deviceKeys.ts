/** Every key under which the application keeps something on the device. */
export const deviceKeys = {
  authToken: '@zumivo@authToken',
  dynamicLink: '@zumivo@dynamicLink',
  lastLoginStatus: '@zumivo@lastLoginStatus',
  lastLoggedUserId: '@zumivo@lastLoggedUserId',
  updateLaterCheckPoint: '@zumivo@updateLaterCheckPoint',
  installLogSaved: '@zumivo@installLogSaved',
  treasureHuntQuickLinkClick: '@zumivo@treasureHuntQuickLinkClick',
  todayFirstImpressionModal: '@zumivo@todayFirstImpressionModal',
  teamOrderExplain: '@zumivo@teamOrderExplain',
  backgroundGeolocationState: '@zumivo@backgroundGeolocationState',
  hideAdBottomSheet: 'hideAdBottomSheet',
  /** Followed by the type of the modal. */
  hiddenModal: '@zumivo@modal_hidden_',
  hasShownLoginModal: 'hasShownLoginModal',
  hasShownCartModal: 'hasShownCartModal',
  grovioViewedItemIds: 'grovio_cpc_viewed_item_ids',
  userSession: 'USER_SESSION_INFO',
  browsingReward: 'browsing-reward',
  deviceId: 'device-id',
  firstStart: 'first-start',
} as const;
