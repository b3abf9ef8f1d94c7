import { useZumivoWindowDimensions } from './useZumivoWindowDimensions';

/** Height of everything else on the screen: bars, a title and two buttons. */
const reservedHeight = 380;
const minPictureHeight = 120;

/**
 * Returns the size of an image, reduced if the button below the image would be out of view. This happens on unfolded
 * phones, which are nearly as wide as they are high. For a sheet with a fixed height, set `availableHeight`.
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
