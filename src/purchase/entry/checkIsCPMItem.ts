const placements = [
  'Grovio_recommendedProductAd',
  'Grovio_todayDealAd',
  'Grovio_yutnoriAd',
  'Grovio_leavesAd',
  'Grovio_fortuneCookieAd',
  'Grovio_quizAd',
];

/** Whether the product was opened from a place that a seller pays the farming game for. */
export const checkIsCPMItem = (initialComponent?: string, cpmAdSetId?: string): boolean =>
  placements.includes(initialComponent ?? '') && Boolean(cpmAdSetId) && cpmAdSetId !== 'nonCPM';
