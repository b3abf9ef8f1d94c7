import { openInAppBrowser } from '../../platform/inAppBrowser';
import { openOutside } from '../../platform/links';
import { ColorPalette } from '../../ui/ColorPalette';

const browserOptions = {
  toolbarColor: ColorPalette.white,
  secondaryToolbarColor: 'black',
  showTitle: true,
  enableUrlBarHiding: true,
  enableDefaultShare: true,
};

/** Opens a URL in the in-app browser, or in the phone's own browser if that fails. */
export async function handleOpenInAppBrowser(url: string) {
  try {
    await openInAppBrowser(url, browserOptions);
  } catch {
    await openOutside(url).catch(() => {});
  }
}
