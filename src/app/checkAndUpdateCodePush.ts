import { when } from 'mobx';
import { codePushVersion } from '../config/codePushVersion';
import { restartAtLink } from '../links/arrivingLinks';
import { BackendApis } from '../net/BackendApis';
import { downloadUpdate } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { installUpdateAfterPause } from '../platform/updates';
import { GreetingStore } from '../stores/GreetingStore';
import { GlobalBottomSheetStore } from '../webview/GlobalBottomSheetStore';
import { ReviewNudgeStore } from './ReviewNudgeStore';

const minimumPauseMs = 10 * 60 * 1000;

/** Whoever is at the tabs neither pays nor fills in a form, unless it lies right over them. */
const isRestartHarmless = () =>
  ReviewNudgeStore.areTabsFocused &&
  GreetingStore.shown !== 'reviewNudge' &&
  !GlobalBottomSheetStore.sheet.visible;

let forgetOffer = () => {};
/** Waits until the press costs nothing. Each return to the application may find the same update. */
function offerRestart() {
  forgetOffer();
  forgetOffer = when(isRestartHarmless, () =>
    alert(
      '최신 버전 업데이트',
      '고객님께 더 좋은 서비스를 제공해드리기 위한 업데이트가 완료되었습니다 :)',
      [{ text: '확인', onPress: () => void restartAtLink() }],
    ),
  );
}

/**
 * Fetches a newer script bundle. It runs after a long pause, unless the backend wants it to run now: then the user is
 * told, and the press restarts the application. Either never costs them a payment, or what they have typed.
 */
export async function checkAndUpdateCodePush(): Promise<void> {
  try {
    const answer = await BackendApis.getCodePushVersion(codePushVersion);
    const isUrgent = answer?.status === 200 && Boolean(answer.data);
    if (!(await downloadUpdate())) return;
    if (isUrgent) offerRestart();
    else
      installUpdateAfterPause(minimumPauseMs, () => {
        if (isRestartHarmless()) restartAtLink();
      });
  } catch (error) {
    reportFailure(error);
  }
}
