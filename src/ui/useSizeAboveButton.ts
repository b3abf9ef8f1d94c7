import { useZumivoWindowDimensions } from './useZumivoWindowDimensions';

/** What stands on the screen beside the picture: bars, a title and two buttons. */
const rest = 380;
const lowest = 120;

/**
 * The size of a picture with a button below it: as wished, unless the button would then be out of sight. An unfolded
 * phone is nearly as wide as it is high. A sheet with a height of its own names the `highest` for which it has room.
 */
export function useSizeAboveButton(width: number, height: number, highest = height) {
  const room = Math.max(lowest, useZumivoWindowDimensions().height - rest);
  const scale = Math.min(height, highest, room) / height;
  return { width: width * scale, height: height * scale };
}
