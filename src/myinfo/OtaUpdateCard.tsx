/*
 * Offers a button that downloads an over-the-air update after a confirmation and tells the outcome
 * in a dialog. The card appears only if a `forceCodePush` toggle exists and the user is on the
 * team or in group 'b' of the experiment. The parent learns through `setIsBusy` when the work
 * starts and ends.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { BackendApis } from '../net/BackendApis';
import { downloadUpdate, restartApp } from '../platform/appRuntime';
import { reportFailure } from '../platform/crashReporter';
import { alert } from '../platform/dialogs';
import { AB } from '../stores/experiments/AB';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';

const ok = { text: '확인' };

/**
 * Turns a failed download into a dialog instead of a rejection, so that the caller goes on to
 * clear its busy state.
 */
async function update() {
  try {
    // A falsy result means that there was nothing to install.
    if (!(await downloadUpdate())) return alert('', '이미 최신버전입니다.', [ok]);
    // This dialog isn't awaited, so the busy state ends while it is open. The app restarts when
    // the user confirms it.
    alert(
      '최신 버전 업데이트',
      '고객님께 더 좋은 서비스를 제공해드리기 위한 업데이트가 완료되었습니다 :)',
      [{ ...ok, onPress: () => void restartApp() }],
    );
  } catch (error) {
    BackendApis.recordEventLog('forceCodePushError', String(error));
    reportFailure(error);
    alert('', '업데이트 중 오류가 발생했습니다. 잠시 후 다시 시도해주세요.', [ok]);
  }
}

/** Installs the latest over-the-air update on request. For staff and a test group. */
export const OtaUpdateCard = observer(function OtaUpdateCard({
  setIsBusy,
}: {
  setIsBusy: (isBusy: boolean) => void;
}) {
  const toggle = UserStore.toggles.find(({ forceCodePush }) => forceCodePush);
  const { _id, isVesmaTeam } = UserStore.userInfo;
  // The toggle is checked first because its `abRatio` is needed for the experiment. Team members
  // skip the experiment.
  if (!toggle || !(isVesmaTeam || AB(_id, 'code0425', toggle.abRatio) === 'b')) return null;
  const confirmUpdate = () =>
    alert('알림', '서비스를 업데이트하시겠습니까?', [
      { text: '아니요', style: 'cancel' },
      {
        text: '네',
        onPress: async () => {
          setIsBusy(true);
          await update();
          setIsBusy(false);
        },
      },
    ]);
  return (
    <Touchable onPress={confirmUpdate} style={styles.card}>
      <TextAtom color={ColorPalette.gray60} text="서비스 업데이트하기" />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  card: { alignItems: 'center', justifyContent: 'center', minHeight: 56 },
});
