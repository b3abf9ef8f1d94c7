import { ImageManager } from '../ui/ImageManager';
import { ScreenReaderLabel } from '../ui/ScreenReaderLabel';

const starIndexes = [0, 1, 2, 3, 4];

/** A fraction between a quarter and three quarters shows half a star. Other fractions are rounded. */
export const getStarPicture = (index: number, rate: number) => {
  if (index < Math.floor(rate + 0.25)) return 'StarFull';
  return index === Math.floor(rate) && rate - index > 0.25 ? 'StarHalf' : 'StarNone';
};

/** Five stars for a score. Screen readers read the score as a number. */
export const RenderRating = ({ rate = 0, size = 20 }: { rate?: number; size?: number }) => (
  <ScreenReaderLabel
    accessibilityRole="image"
    style={{ flexDirection: 'row' }}
    text={`별점 ${Number(rate.toFixed(1))}점`}
  >
    {starIndexes.map((index) => (
      <ImageManager key={index} size={size} source={getStarPicture(index, rate)} />
    ))}
  </ScreenReaderLabel>
);
