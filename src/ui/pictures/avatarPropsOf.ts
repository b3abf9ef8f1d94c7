import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';
import { resize } from './resize';

/** Anonymous people get a silhouette, because a blurred face could still be recognized. */
export const avatarPropsOf = (
  imageUrl: string | null | undefined,
  isHidden = false,
  size = 48,
) => ({
  accessibilityLabel: '',
  source: imageUrl && !isHidden ? resize(imageUrl, size * 2) : IMAGE_MANAGER_SOURCES.EmptyProfile,
});
