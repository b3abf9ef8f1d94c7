import { PackagedPicture } from '../platform/PackagedPicture';
import { IMAGE_MANAGER_SOURCES } from '../ui/imageManagerSources';

interface Props {
  width: number;
  height: number;
}

export const SearchGlassIcon = ({ width, height }: Props) => (
  <PackagedPicture source={IMAGE_MANAGER_SOURCES.SearchGlassIcon} style={{ width, height }} />
);
