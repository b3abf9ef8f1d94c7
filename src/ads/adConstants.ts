const enumOf = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { [Key in Name]: Key };

export const AdPlacement = enumOf(
  'MAIN_SCREEN',
  'SPLASH',
  'MY_INFO',
  'SELMU_BANNER',
  'SELMU_MISSION',
  'WATER_MISSION',
  'FERTILIZER_MISSION',
  'CPCV_MISSION',
  'VIMZA',
  'VIMZA_MAIN',
  'VIMZA_DETAIL',
  'VIMZA_SCREEN',
  'VIMZA_MAIN_TO_ONGOING',
  'VIMZA_MAIN_TO_PENDING',
  'VIMZA_DETAIL_TO_VIMZA_SCREEN',
  'MAIN_MISSION',
  'MAIN_BANNER',
);
export const AdProduct = enumOf('APP', 'GROVIO', 'LOKRI', 'DAILYCHECKIN');
export const AdType = enumOf(
  'NATIVE_BANNER',
  'NATIVE_VIEW_BANNER',
  'RECTANGULAR_BANNER',
  'SEARCH_BANNER',
  'EVENT_BANNER',
  'SPLASH_SHEET',
  'BOTTOM_SHEET',
  'PMF_BOTTOM_SHEET',
  'LIVE',
);
export const AdEventType = enumOf('IMPRESSION', 'CLICK', 'CONVERSION');
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const AdActionStatus = enumOf('DRAFT', 'CONVERSION_STARTED', 'REWARD');

export const AD_FAILURE_REASON_DESCRIPTIONS = {
  NO_ACTIVE_PLACEMENT: '이벤트 배너를 보여줄 활성 지면이 없음',
  NO_ACTIVE_ADS: '이 유형의 활성 광고가 없음',
  NO_MATCHING_AD_GROUPS: '사용자 조건에 맞는 광고 그룹이 없음',
  NO_ADS_IN_MATCHED_GROUPS: '조건에 맞는 광고 그룹에 활성 광고가 없음',
  ALL_ADS_DETARGETED: '모든 광고가 제외 조건에 걸림',
  ALL_ADS_EXCLUDED_BY_FREQUENCY: '모든 광고가 노출 빈도 제한에 걸림',
  NO_TEST_ADS_CONFIGURED: '테스트 사용자용 광고가 설정되지 않음',
  TEST_AD_NOT_FOUND: '설정된 테스트 광고가 존재하지 않음',
  UNSUPPORTED_AD_TYPE: '지원하지 않는 광고 유형',
};
export const AD_FAILURE_REASONS = Object.keys(AD_FAILURE_REASON_DESCRIPTIONS);
/** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
export const AD_FAILURE_CATEGORIES = {
  AVAILABILITY: ['NO_ACTIVE_PLACEMENT', 'NO_ACTIVE_ADS'],
  TARGETING: ['NO_MATCHING_AD_GROUPS', 'NO_ADS_IN_MATCHED_GROUPS'],
  EXCLUSION: ['ALL_ADS_DETARGETED', 'ALL_ADS_EXCLUDED_BY_FREQUENCY'],
  TEST_USER: ['NO_TEST_ADS_CONFIGURED', 'TEST_AD_NOT_FOUND'],
  SYSTEM: ['UNSUPPORTED_AD_TYPE'],
};
