import { currentPosition } from '../platform/location';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import type { WebPage } from '../webview/WebPage';

const inMessage = (data: object): object => ({ type: 'gpsDataSetting', data });

/** Tells a page where the user is, who is asked first, or why it will not learn that. */
export async function sendPosition(page: WebPage, write = inMessage): Promise<void> {
  const present = await PermissionsUtils.checkFineLocationPermission();
  if (present !== 'granted' && present !== 'denied') return;
  const answer =
    present === 'granted' ? present : await PermissionsUtils.requestLocationPermission();
  const data =
    answer === 'granted'
      ? await currentPosition().catch(({ code, message }) => ({
          errorCode: code,
          errorMessage: message,
        }))
      : { errorCode: 0, errorMessage: 'Permission denied' };
  page.tell(write(data));
}
