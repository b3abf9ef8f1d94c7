import { overHttps } from '../platform/overHttps';
import { IMAGE_MANAGER_SOURCES } from './imageManagerSources';
import { resize } from './resize';

/**
 * What a picture view needs to show a person. A face that is to be hidden is blurred; the figure that stands for a
 * person without a picture is not, since nothing but a blank circle would remain of it. The size is that on the screen;
 * a smaller view does with the usual one.
 */
export const portraitOf = (address: string | null | undefined, isHidden = false, size = 48) =>
  address
    ? {
        accessibilityLabel: '',
        source: overHttps(resize(address, size * 2)),
        blurRadius: isHidden ? 30 : 0,
      }
    : { accessibilityLabel: '', source: IMAGE_MANAGER_SOURCES.EmptyProfile, blurRadius: 0 };
