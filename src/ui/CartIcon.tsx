import { PackagedPicture } from '../platform/PackagedPicture';
import { startPictures } from './startPictures';

interface Props {
  width?: number;
  height?: number;
}

export const CartIcon = ({ width = 21, height = 21 }: Props) => (
  <PackagedPicture source={startPictures.CartIcon} style={{ width, height }} />
);
