/**
 * The keys under which the application keeps something on the device. `links/createLinkMakers` and
 * `ads/checkDailyLimitForClickAndImpression` make further ones, for each link and each ad, and so do hosted pages.
 */
export const deviceKeys = {
  authToken: '@zumivo@authToken',
  /** Whose session that was: the next start asks ahead for this user, and the record tells whether it still is. */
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
  /** Followed by the type of the modal. */
  hiddenModal: '@zumivo@modal_hidden_',
  /** Followed by the system's name for the permission. */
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
  /** Who may have the phone book, by the id of the user. */
  phoneBookConsents: '@zumivo@phoneBookReaders',
  addressDraft: '@zumivo@addressDraft',
  reviewDrafts: '@zumivo@reviewDrafts',
  walkedSteps: '@zumivo@walkedSteps',
} as const;
