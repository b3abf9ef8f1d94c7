import type { ComponentProps } from 'react';
import { SizedPicture } from '../../ui/SizedPicture';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';

/** With more, the words in it would be cut off. */
const widest = 430;

/** Stands above an event's products, as wide as the screen if it can be. */
export function EventPicture({
  style,
  ...picture
}: Omit<ComponentProps<typeof SizedPicture>, 'width'>) {
  const { width } = useZumivoWindowDimensions();
  return (
    <SizedPicture
      {...picture}
      style={{ alignSelf: 'center', ...style }}
      width={Math.min(width, widest)}
    />
  );
}
