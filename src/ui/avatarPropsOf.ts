import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';
import { resize } from './resize';

/**
 * Returns the props of an `Avatar`. People without a picture and anonymous people get the same silhouette, because a
 * blurred face can still be recognized. `size` is needed only for avatars larger than 48.
 */
export const avatarPropsOf = (
  imageUrl: string | null | undefined,
  isHidden = false,
  size = 48,
) => ({
  accessibilityLabel: '',
  source: imageUrl && !isHidden ? resize(imageUrl, size * 2) : IMAGE_MANAGER_SOURCES.EmptyProfile,
});
