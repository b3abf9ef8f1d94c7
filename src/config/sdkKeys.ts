/** The accounts under which the outside SDKs run. */
export const sdkKeys = {
  crashReporter: process.env.EXPO_PUBLIC_CRASH_REPORTER_ADDRESS ?? '',
  push: process.env.EXPO_PUBLIC_PUSH_APPLICATION_ID ?? '',
  attribution: {
    devKey: process.env.EXPO_PUBLIC_ATTRIBUTION_KEY ?? '',
    appId: process.env.EXPO_PUBLIC_APPLE_STORE_ID ?? '',
    linkTemplateId: process.env.EXPO_PUBLIC_ATTRIBUTION_LINK_TEMPLATE ?? '',
    /** The brand's own domain of share links. Builds without one use a host of the service. */
    linkDomain: process.env.EXPO_PUBLIC_ATTRIBUTION_LINK_DOMAIN ?? '',
    linkHost: process.env.EXPO_PUBLIC_ATTRIBUTION_LINK_HOST ?? '',
    appleStorePage: process.env.EXPO_PUBLIC_APPLE_STORE_PAGE ?? '',
  },
  /** Kakao's messages that invite to a team, one for each kind of share link. */
  kakaoTeamMessage: {
    shortLink: process.env.EXPO_PUBLIC_KAKAO_TEAM_MESSAGE ?? '',
    attributionLink: process.env.EXPO_PUBLIC_KAKAO_TEAM_MESSAGE_ATTRIBUTION ?? '',
  },
  /** Kakao's message that invites to a friendship. */
  kakaoFriendMessage: process.env.EXPO_PUBLIC_KAKAO_FRIEND_MESSAGE ?? '',
  /** The same for invitations to the mart. */
  kakaoMartMessage: {
    shortLink: process.env.EXPO_PUBLIC_KAKAO_MART_MESSAGE ?? '',
    attributionLink: process.env.EXPO_PUBLIC_KAKAO_MART_MESSAGE_ATTRIBUTION ?? '',
  },
  /** Recommends a drama by a link of the attribution service. */
  kakaoDramaMessage: process.env.EXPO_PUBLIC_KAKAO_DRAMA_MESSAGE ?? '',
  /** Invites into the farming game by a link of the attribution service. */
  kakaoFarmMessage: process.env.EXPO_PUBLIC_KAKAO_FARM_MESSAGE ?? '',
  /** Calls a friend back who has left the farming game. */
  kakaoFarmFriendMessage: process.env.EXPO_PUBLIC_KAKAO_FARM_FRIEND_MESSAGE ?? '',
  adMediation: process.env.EXPO_PUBLIC_AD_MEDIATION_KEY ?? '',
  adPopcorn: {
    appKey: process.env.EXPO_PUBLIC_ADPOPCORN_KEY ?? '',
    /** The spot in the my-info tab. */
    myInfo: process.env.EXPO_PUBLIC_ADPOPCORN_MY_INFO ?? '',
    // Those in the dialogs of the farming game
    DailyMissionModal: process.env.EXPO_PUBLIC_ADPOPCORN_FARM_MISSION ?? '',
    WaterBottomsheet: process.env.EXPO_PUBLIC_ADPOPCORN_FARM_WATER ?? '',
    FertilizerBottomsheet: process.env.EXPO_PUBLIC_ADPOPCORN_FARM_FERTILIZER ?? '',
  },
};
