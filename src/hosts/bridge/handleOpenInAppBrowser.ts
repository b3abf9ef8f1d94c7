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

/** Shows a page of the web above the application, or in the phone's own browser if that fails. */
export async function handleOpenInAppBrowser(url: string) {
  try {
    await openInAppBrowser(url, browserOptions);
  } catch {
    await openOutside(url).catch(() => {});
  }
}
