/*
 * Draws the bundled magnifier picture at exactly the width and height that the caller passes.
 */
import { BundledPicture } from '../platform/BundledPicture';
import { startPictures } from '../ui/pictures/startPictures';

interface Props {
  width: number;
  height: number;
}

export const SearchGlassIcon = ({ width, height }: Props) => (
  <BundledPicture source={startPictures.SearchGlassIcon} style={{ width, height }} />
);
