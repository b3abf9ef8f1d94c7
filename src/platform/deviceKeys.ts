/**
 * Keys for data on the device. `links/createLinkMakers` and `ads/checkDailyLimitForClickAndImpression` create further
 * keys.
 */
export const deviceKeys = {
  authToken: '@zumivo@authToken',
  /** The user of the last session, whose data is prefetched at the next start. */
  sessionUserId: '@zumivo@sessionUserId',
  dynamicLink: '@zumivo@dynamicLink',
  dynamicLinkPersistedAt: '@zumivo@dynamicLinkKeptAt',
  lastLoginStatus: '@zumivo@lastLoginStatus',
  /** Written, but unused so far. Kept on purpose (see CONTRIBUTING.md). */
  lastLoggedUserId: '@zumivo@lastLoggedUserId',
  updateLaterCheckPoint: '@zumivo@updateLaterCheckPoint',
  installLogSaved: '@zumivo@installLogSaved',
  treasureHuntQuickLinkClick: '@zumivo@treasureHuntQuickLinkClick',
  todayFirstImpressionModal: '@zumivo@todayFirstImpressionModal',
  teamOrderExplain: '@zumivo@teamOrderExplain',
  backgroundGeolocationState: '@zumivo@backgroundGeolocationState',
  hideAdBottomSheet: 'hideAdBottomSheet',
  /** Prefix of the keys. Each type of modal has its own key. */
  hiddenModal: '@zumivo@modal_hidden_',
  /** Prefix of the keys. Each Android permission has its own key. */
  refusedPermission: '@zumivo@refusedForGood_',
  hasShownLoginModal: 'hasShownLoginModal',
  hasShownCartModal: 'hasShownCartModal',
  grovioViewedItemIds: 'grovio_cpc_viewed_item_ids',
  userSession: 'USER_SESSION_INFO',
  browsingReward: 'browsing-reward',
  deviceId: 'device-id',
  firstStart: 'first-start',
  pendingOperations: '@zumivo@openChanges',
  deviceOrders: '@zumivo@ordersMadeHere',
  purchaseReports: '@zumivo@purchaseReports',
  /** For each user, the services that may receive the phone book. */
  phoneBookConsents: '@zumivo@phoneBookReaders',
  addressDraft: '@zumivo@addressDraft',
  reviewDrafts: '@zumivo@reviewDrafts',
  walkedSteps: '@zumivo@walkedSteps',
} as const;
