import { PackagedPicture } from '../platform/PackagedPicture';
import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';

interface Props {
  width?: number;
  height?: number;
}

export const CartIcon = ({ width = 21, height = 21 }: Props) => (
  <PackagedPicture source={IMAGE_MANAGER_SOURCES.CartIcon} style={{ width, height }} />
);
