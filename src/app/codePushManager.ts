/*
 * Compares the installed version with two thresholds from the backend. A version at or below the
 * first must be updated, which the caller learns from the return value. One at or below the second
 * only gets a dialog, unless the user has already put it off.
 */
import { AppConfig } from '../config/AppConfig';
import { codePushVersion } from '../config/codePushVersion';
import { BackendApis } from '../net/BackendApis';
import { reportFailure } from '../platform/crashReporter';
import { nativeVersion } from '../platform/device';
import { deviceKeys } from '../platform/deviceKeys';
import { alert } from '../platform/dialogs';
import { openOutside } from '../platform/links';
import { readStored, writeStored } from '../platform/storage';
import { AutoPopupStore } from '../stores/AutoPopupStore';

/** For example, "8.6.0" becomes 80600. */
const versionNumber = (version: string) =>
  version
    .split('.')
    .reduce((sum, part, index) => sum + Number.parseInt(part, 10) * 100 ** (2 - index), 0);

async function offerUpdate(appVersionNumber: number) {
  const stored = await readStored(deviceKeys.updateLaterCheckPoint);
  // What is stored is the version that was installed when the user chose "later". Another version
  // that is still too old gets the offer again.
  if (stored && JSON.parse(stored).appVersionNumber === appVersionNumber) return;
  AutoPopupStore.openInTurn('updateOffer', () =>
    alert(
      '새로운 버전이 출시되었어요.',
      '더 편리하고 안정적으로 돌아온 주미보,\n새로운 기능과 혜택을 만나보세요!',
      [
        {
          text: '다음에',
          // Only this button is remembered. After the other one the offer can return if the user
          // doesn't update.
          onPress: () =>
            writeStored(
              deviceKeys.updateLaterCheckPoint,
              JSON.stringify({ appVersionNumber }),
            ).catch(reportFailure),
        },
        { text: '업데이트하기', onPress: () => openOutside(AppConfig.storePage) },
      ],
    ),
  );
}

/** Returns whether the user has to update the app. Optional updates are offered in a dialog. */
export async function codePushManager(): Promise<boolean> {
  // Counts the newer of the app and its script bundle: 8.6.0 with a bundle 8.6.2 gives 80602.
  const installedVersion = Math.max(versionNumber(nativeVersion()), versionNumber(codePushVersion));
  const thresholds = await BackendApis.getUpdateThreshold();
  if (!thresholds) return false;
  // The order matters, because a version below both thresholds must not get the optional dialog.
  // With thresholds 80500 and 80600, 80500 returns true, 80600 gets the dialog and 80601 gets
  // neither.
  if (installedVersion <= thresholds.forceUpdateThreshold) return true;
  if (installedVersion <= thresholds.mandatoryUpdateThreshold) await offerUpdate(installedVersion);
  return false;
}
