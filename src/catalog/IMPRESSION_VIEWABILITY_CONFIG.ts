/** When a row of a list counts as seen. */
export const IMPRESSION_VIEWABILITY_CONFIG = {
  itemVisiblePercentThreshold: 90,
  minimumViewTime: 150,
};
