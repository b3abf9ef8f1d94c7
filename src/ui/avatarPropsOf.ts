import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';
import { resize } from './resize';

/**
 * Returns the props of an `Avatar`. Anonymous people get the same silhouette as people without a profile image, because
 * a blurred face could still be recognized. `size` is needed only for avatars larger than 48.
 */
export const avatarPropsOf = (
  imageUrl: string | null | undefined,
  isHidden = false,
  size = 48,
) => ({
  accessibilityLabel: '',
  source: imageUrl && !isHidden ? resize(imageUrl, size * 2) : IMAGE_MANAGER_SOURCES.EmptyProfile,
});
