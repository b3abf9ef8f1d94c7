export const sdkKeys = {
  crashReporter: process.env.EXPO_PUBLIC_CRASH_REPORTER_ADDRESS ?? '',
  push: process.env.EXPO_PUBLIC_PUSH_APPLICATION_ID ?? '',
  attribution: {
    devKey: process.env.EXPO_PUBLIC_ATTRIBUTION_KEY ?? '',
    appId: process.env.EXPO_PUBLIC_APPLE_STORE_ID ?? '',
    linkTemplateId: process.env.EXPO_PUBLIC_ATTRIBUTION_LINK_TEMPLATE ?? '',
    /** Used instead of `linkHost` if set. */
    linkDomain: process.env.EXPO_PUBLIC_ATTRIBUTION_LINK_DOMAIN ?? '',
    linkHost: process.env.EXPO_PUBLIC_ATTRIBUTION_LINK_HOST ?? '',
    appleStorePage: process.env.EXPO_PUBLIC_APPLE_STORE_PAGE ?? '',
  },
  /** KakaoTalk templates for sharing a team or a product, one for each type of link. */
  kakaoTeamMessage: {
    shortLink: process.env.EXPO_PUBLIC_KAKAO_TEAM_MESSAGE ?? '',
    attributionLink: process.env.EXPO_PUBLIC_KAKAO_TEAM_MESSAGE_ATTRIBUTION ?? '',
  },
  kakaoFriendMessage: process.env.EXPO_PUBLIC_KAKAO_FRIEND_MESSAGE ?? '',
  /** KakaoTalk templates for invitations to the mini-service Kesho. */
  kakaoMartMessage: {
    shortLink: process.env.EXPO_PUBLIC_KAKAO_MART_MESSAGE ?? '',
    attributionLink: process.env.EXPO_PUBLIC_KAKAO_MART_MESSAGE_ATTRIBUTION ?? '',
  },
  kakaoDramaMessage: process.env.EXPO_PUBLIC_KAKAO_DRAMA_MESSAGE ?? '',
  kakaoFarmMessage: process.env.EXPO_PUBLIC_KAKAO_FARM_MESSAGE ?? '',
  /** KakaoTalk template that asks a friend to return to the farming game. */
  kakaoFarmFriendMessage: process.env.EXPO_PUBLIC_KAKAO_FARM_FRIEND_MESSAGE ?? '',
  adMediation: process.env.EXPO_PUBLIC_AD_MEDIATION_KEY ?? '',
  adPopcorn: {
    appKey: process.env.EXPO_PUBLIC_ADPOPCORN_KEY ?? '',
    myInfo: process.env.EXPO_PUBLIC_ADPOPCORN_MY_INFO ?? '',
    // Ad placements in the farming game
    DailyMissionModal: process.env.EXPO_PUBLIC_ADPOPCORN_FARM_MISSION ?? '',
    WaterBottomsheet: process.env.EXPO_PUBLIC_ADPOPCORN_FARM_WATER ?? '',
    FertilizerBottomsheet: process.env.EXPO_PUBLIC_ADPOPCORN_FARM_FERTILIZER ?? '',
  },
};
