/**
 * Origin strings for the sign-in params; `as const` gives each one a literal type instead of
 * `string`.
 */
export const LOGIN_ORIGINS = {
  MY_INFO: 'myInfo',
  GROVIO_SHARE_LINK: 'grovioShareLink',
  TEN_K_DEAL: 'ten-k-deal',
  GIFTCARD: 'giftcard',
  CHALLENGE: 'challenge',
  SEND_MONEY_INFO: 'sendMoneyInfo',
  GIFT_EVENT_INFO: 'giftEventInfo',
  GET_SEND_MONEY: 'getSendMoney',
  FRIEND_FEED: 'friendFeed',
  DRAMA: 'Drama',
} as const;
