import { ImageManager } from '../ui/ImageManager';
import { ScreenReaderLabel } from '../ui/ScreenReaderLabel';

const places = [0, 1, 2, 3, 4];

/** A quarter more or less is rounded to the next whole star; what lies between shows half of one. */
export const starAt = (place: number, rate: number) => {
  if (place < Math.floor(rate + 0.25)) return 'StarFull';
  return place === Math.floor(rate) && rate - place > 0.25 ? 'StarHalf' : 'StarNone';
};

/** Five stars for a score. The score itself stands beside them as text. */
export const RenderRating = ({ rate = 0, size = 20 }: { rate?: number; size?: number }) => (
  <ScreenReaderLabel
    accessibilityRole="image"
    style={{ flexDirection: 'row' }}
    text={`별점 ${Number(rate.toFixed(1))}점`}
  >
    {places.map((place) => (
      <ImageManager key={place} size={size} source={starAt(place, rate)} />
    ))}
  </ScreenReaderLabel>
);
