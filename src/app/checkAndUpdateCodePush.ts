import { codePushVersion } from '../config/codePushVersion';
import { restartAtLink } from '../links/arrivingLinks';
import { BackendApis } from '../net/BackendApis';
import { downloadUpdate } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { installUpdateAfterPause } from '../platform/updates';

const minimumPauseMs = 10 * 60 * 1000;

/**
 * Fetches a newer script bundle. It runs after the next long pause, unless the backend wants it to run now: then the
 * user is told, and the press restarts the application.
 */
export async function checkAndUpdateCodePush(): Promise<void> {
  try {
    const answer = await BackendApis.getCodePushVersion(codePushVersion);
    const isUrgent = answer?.status === 200 && Boolean(answer.data);
    if (!(await downloadUpdate())) return;
    if (!isUrgent) return installUpdateAfterPause(minimumPauseMs, restartAtLink);
    alert(
      '최신 버전 업데이트',
      '고객님께 더 좋은 서비스를 제공해드리기 위한 업데이트가 완료되었습니다 :)',
      [{ text: '확인', onPress: () => void restartAtLink() }],
    );
  } catch (error) {
    reportFailure(error);
  }
}
