import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';
import { resize } from './resize';

/**
 * What a picture view needs to show a person. Whoever has no picture or is to stay hidden is shown as the same figure: a
 * blurred face is either still known or a blank circle. The size is that on the screen; a smaller view does with the
 * usual one.
 */
export const avatarPropsOf = (
  imageUrl: string | null | undefined,
  isHidden = false,
  size = 48,
) => ({
  accessibilityLabel: '',
  source: imageUrl && !isHidden ? resize(imageUrl, size * 2) : IMAGE_MANAGER_SOURCES.EmptyProfile,
});
