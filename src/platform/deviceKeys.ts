/**
 * The keys under which the app stores data on the device. `links/createLinkMakers` and
 * `ads/checkDailyLimitForClickAndImpression` also create a key for each link and each ad.
 */
export const deviceKeys = {
  authToken: '@zumivo@authToken',
  /** The user of the last session, whose data is prefetched at the next start. */
  sessionUserId: '@zumivo@sessionUserId',
  dynamicLink: '@zumivo@dynamicLink',
  dynamicLinkPersistedAt: '@zumivo@dynamicLinkKeptAt',
  lastLoginStatus: '@zumivo@lastLoginStatus',
  lastLoggedUserId: '@zumivo@lastLoggedUserId',
  updateLaterCheckPoint: '@zumivo@updateLaterCheckPoint',
  installLogSaved: '@zumivo@installLogSaved',
  treasureHuntQuickLinkClick: '@zumivo@treasureHuntQuickLinkClick',
  todayFirstImpressionModal: '@zumivo@todayFirstImpressionModal',
  teamOrderExplain: '@zumivo@teamOrderExplain',
  backgroundGeolocationState: '@zumivo@backgroundGeolocationState',
  hideAdBottomSheet: 'hideAdBottomSheet',
  /** Followed by the modal's type. */
  hiddenModal: '@zumivo@modal_hidden_',
  /** Followed by the system's name of the permission. */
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
  /** For each user id, which services may use the address book. */
  phoneBookConsents: '@zumivo@phoneBookReaders',
  addressDraft: '@zumivo@addressDraft',
  reviewDrafts: '@zumivo@reviewDrafts',
  walkedSteps: '@zumivo@walkedSteps',
} as const;
