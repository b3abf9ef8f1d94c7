import { useZumivoWindowDimensions } from './useZumivoWindowDimensions';

/** Height of everything else on the screen: bars, a title and two buttons. */
const reservedHeight = 380;
const minPictureHeight = 120;

/**
 * Returns the size of a picture, reduced if the button below it would otherwise be out of view. This happens on an
 * unfolded phone, which is nearly as wide as it is high. A sheet with a fixed height passes its `availableHeight` for
 * the picture.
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
