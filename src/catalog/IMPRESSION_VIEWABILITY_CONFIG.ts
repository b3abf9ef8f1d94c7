/** When a row counts as seen. `minimumViewTime` is in milliseconds. */
export const IMPRESSION_VIEWABILITY_CONFIG = {
  itemVisiblePercentThreshold: 90,
  minimumViewTime: 150,
};
