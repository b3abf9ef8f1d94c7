import { ImageManager } from '../ui/pictures/ImageManager';
import { ScreenReaderLabel } from '../ui/text/ScreenReaderLabel';

const starIndexes = [0, 1, 2, 3, 4];

/** A fraction above a quarter shows half a star. From three quarters on, the star is full. */
export const getStarPicture = (index: number, rate: number) => {
  if (index < Math.floor(rate + 0.25)) return 'StarFull';
  return index === Math.floor(rate) && rate - index > 0.25 ? 'StarHalf' : 'StarNone';
};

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
