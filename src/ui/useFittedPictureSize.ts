import { useZumivoWindowDimensions } from './useZumivoWindowDimensions';

/** What stands on the screen beside the picture: bars, a title and two buttons. */
const reservedHeight = 380;
const minPictureHeight = 120;

/**
 * The size of a picture with a button below it: as wished, unless the button would then be out of sight. An unfolded
 * phone is nearly as wide as it is high. A sheet with a height of its own names the `availableHeight` that it has for the
 * picture.
 */
export function useFittedPictureSize(width: number, height: number, availableHeight?: number) {
  const windowSize = useZumivoWindowDimensions();
  const maxHeight = Math.max(
    minPictureHeight,
    availableHeight ?? windowSize.height - reservedHeight,
  );
  const scale = Math.min(height, maxHeight) / height;
  return { width: width * scale, height: height * scale };
}
