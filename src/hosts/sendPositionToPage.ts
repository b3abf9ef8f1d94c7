import { currentPosition } from '../platform/location';
import { PermissionsUtils } from '../platform/PermissionsUtils';
import type { WebPage } from '../webview/WebPage';

const toGpsMessage = (data: object): object => ({ type: 'gpsDataSetting', data });

/** Sends the user's location or an error to a page. Sends nothing if the app can't request the permission. */
export async function sendPositionToPage(
  page: WebPage,
  createMessage = toGpsMessage,
): Promise<void> {
  const currentPermission = await PermissionsUtils.checkFineLocationPermission();
  if (currentPermission !== 'granted' && currentPermission !== 'denied') return;
  const permission =
    currentPermission === 'granted'
      ? currentPermission
      : await PermissionsUtils.requestLocationPermission();
  const data =
    permission === 'granted'
      ? await currentPosition().catch(({ code, message }) => ({
          errorCode: code,
          errorMessage: message,
        }))
      : { errorCode: 0, errorMessage: 'Permission denied' };
  page.send(createMessage(data));
}
