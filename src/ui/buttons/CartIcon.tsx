/*
 * Draws the bundled cart picture, 21 by 21 unless the caller passes another size.
 */
import { BundledPicture } from '../../platform/BundledPicture';
import { startPictures } from '../pictures/startPictures';

interface Props {
  width?: number;
  height?: number;
}

export const CartIcon = ({ width = 21, height = 21 }: Props) => (
  <BundledPicture source={startPictures.CartIcon} style={{ width, height }} />
);
