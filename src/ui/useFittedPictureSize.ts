import { useZumivoWindowDimensions } from './useZumivoWindowDimensions';

/** What stands on the screen beside the picture: bars, a title and two buttons. */
const reservedHeight = 380;
const minPictureHeight = 120;

/**
 * The size of a picture with a button below it: as wished, unless the button would then be out of sight. An unfolded
 * phone is nearly as wide as it is high. A sheet with a height of its own names the `room` that it has for the picture.
 */
export function useFittedPictureSize(width: number, height: number, room?: number) {
  const window = useZumivoWindowDimensions();
  const highest = Math.max(minPictureHeight, room ?? window.height - reservedHeight);
  const scale = Math.min(height, highest) / height;
  return { width: width * scale, height: height * scale };
}
