import { PackagedPicture } from '../platform/PackagedPicture';
import { startPictures } from '../ui/startPictures';

interface Props {
  width: number;
  height: number;
}

export const SearchGlassIcon = ({ width, height }: Props) => (
  <PackagedPicture source={startPictures.SearchGlassIcon} style={{ width, height }} />
);
