import { when } from 'mobx';
import { codePushVersion } from '../config/codePushVersion';
import { restartAndReopenLink } from '../links/pendingLink';
import { BackendApis } from '../net/BackendApis';
import { downloadUpdate } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { installUpdateOnResume } from '../platform/updates';
import { AutoPopupStore } from '../stores/AutoPopupStore';
import { GlobalBottomSheetStore } from '../webview/GlobalBottomSheetStore';
import { TabsFocusStore } from './TabsFocusStore';

const minBackgroundMs = 10 * 60 * 1000;

/** Whoever is at the tabs neither pays nor fills in a form, unless it lies right over them. */
const isRestartHarmless = () =>
  TabsFocusStore.areTabsFocused &&
  AutoPopupStore.shown !== 'reviewNudge' &&
  !GlobalBottomSheetStore.sheet.visible;

let cancelOffer = () => {};
/** Waits until the press costs nothing. Each return to the application may find the same update. */
function offerRestart() {
  cancelOffer();
  cancelOffer = when(isRestartHarmless, () =>
    alert(
      '최신 버전 업데이트',
      '고객님께 더 좋은 서비스를 제공해드리기 위한 업데이트가 완료되었습니다 :)',
      [{ text: '확인', onPress: () => void restartAndReopenLink() }],
    ),
  );
}

/**
 * Fetches a newer script bundle. It runs after a long pause, unless the backend wants it to run now: then the user is
 * told, and the press restarts the application. Either never costs them a payment, or what they have typed.
 */
export async function checkAndUpdateCodePush(): Promise<void> {
  try {
    const response = await BackendApis.getCodePushVersion(codePushVersion);
    const isUrgent = response?.status === 200 && Boolean(response.data);
    if (!(await downloadUpdate())) return;
    if (isUrgent) offerRestart();
    else
      installUpdateOnResume(minBackgroundMs, () => {
        if (isRestartHarmless()) restartAndReopenLink();
      });
  } catch (error) {
    reportFailure(error);
  }
}
