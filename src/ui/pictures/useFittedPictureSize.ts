import { useZumivoWindowDimensions } from '../hooks/useZumivoWindowDimensions';

/** Height of the other elements on the screen. */
const reservedHeight = 380;
const minPictureHeight = 120;

/** Reduces the size of an image, so that the image and the buttons fit on a wide screen, such as an unfolded phone. */
export function useFittedPictureSize(width: number, height: number, availableHeight?: number) {
  const windowSize = useZumivoWindowDimensions();
  const maxHeight = Math.max(
    minPictureHeight,
    availableHeight ?? windowSize.height - reservedHeight,
  );
  const scale = Math.min(height, maxHeight) / height;
  return { width: width * scale, height: height * scale };
}
