/*
 * Shows a full-screen error message with a button that recovers the app. The update download
 * starts with the first render, while the user is still reading. A press waits for that download,
 * schedules a restart and then resets the error boundary if a reset function was passed.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { downloadUpdate, restartApp } from '../platform/appRuntime';
import { hideLaunchImage } from '../platform/launchImage';
import { safeTimeOut } from '../platform/safeTimeOut';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useOneAtATime } from '../ui/hooks/useOneAtATime';
import { BlackText } from '../ui/text/BlackText';
import { WhiteText } from '../ui/text/WhiteText';
import { ErrorCloudIllustration } from './ErrorCloudIllustration';

/**
 * Leaves a short gap between the reset of the boundary and the restart.
 */
const restartDelayMs = 100;
/** The longest time that a restart waits for the download of an update. */
const updateTimeoutMs = 10_000;

/** Replaces the whole app after a serious error. */
export function GlobalErrorFallback({ resetError }: { resetError?: () => void }) {
  // Hides the launch image, which may still cover the app.
  useEffect(hideLaunchImage, []);
  // Downloads an update, because it may fix the error.
  const [updateDownload] = useState(() => safeTimeOut(downloadUpdate(), updateTimeoutMs));
  const [isBusy, run] = useOneAtATime();
  const restart = () =>
    run(async () => {
      // Waits only for what is left of the download's time limit. A press 4 seconds after the
      // first render waits about 6 more seconds at most, and a press after 10 seconds hardly
      // waits.
      await updateDownload;
      // The timer doesn't belong to the component, so it still fires after the reset has unmounted
      // this screen. A failed restart is ignored, and the user then stays in the content that the
      // reset has rendered again.
      setTimeout(() => restartApp().catch(() => {}), restartDelayMs);
      resetError?.();
    });
  return (
    <View style={styles.screen}>
      <View style={styles.message}>
        <ErrorCloudIllustration />
        <BlackText
          text={'일시적인\n오류가 발생했어요'}
          fontSize={30}
          lineHeight={40}
          fontWeight="bold"
          color={ColorPalette.black}
          style={styles.text}
        />
        <BlackText
          text={'이용에 불편을 드려 죄송합니다.\n잠시 후 다시 시도해 주세요.'}
          fontSize={20}
          lineHeight={29}
          color="#9CA3AF"
          style={styles.text}
        />
      </View>
      <Touchable style={styles.button} onPress={restart}>
        <WhiteText
          text={isBusy ? '다시 불러오는 중...' : '다시 불러오기'}
          fontSize={20}
          fontWeight="bold"
        />
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', backgroundColor: ColorPalette.white },
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 28 },
  text: { textAlign: 'center' },
  button: {
    width: '83.3%',
    minHeight: 60,
    marginBottom: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: '#EF4444',
  },
});
