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

/** Opens a page in a browser inside the app. If this fails, opens the phone's own browser. */
export async function handleOpenInAppBrowser(url: string) {
  try {
    await openInAppBrowser(url, browserOptions);
  } catch {
    await openOutside(url).catch(() => {});
  }
}
