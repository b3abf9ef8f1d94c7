/*
 * Leads the user through a fixed series of tutorial pictures, one at a time, in a modal that
 * ignores taps on the backdrop. Pressing the picture moves one step on, and later pictures add a
 * button that does the same. On the last picture, that press closes the modal. Closing informs the
 * parent and returns to the first step for the next opening.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { RemotePicture } from '../platform/RemotePicture';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { AnimatedModal } from '../ui/modals/AnimatedModal';
import { pictureUrls } from '../ui/pictures/pictureUrls';
import { resize } from '../ui/pictures/resize';
import { WhiteText } from '../ui/text/WhiteText';

interface Props {
  tutorialVisible: boolean;
  setTutorialVisible: (isVisible: boolean) => void;
  isFrom?: string;
}

/** `height` is relative to the width. */
const steps: [uri: string, words: string, height: number][] = [
  [pictureUrls.tutorialStart, '처음 오셨나요? 시작 퀘스트 3가지', 353 / 210],
  [pictureUrls.tutorialQuests, '모두 끝내면 보상 3가지를 한 번에', 246 / 131],
  [pictureUrls.tutorialFarm, '첫 번째 퀘스트, 작물 하나 고르기', 1647 / 1021],
  [pictureUrls.tutorialHarvest, '다 키우면 집으로 보내드려요', 21 / 19],
  [pictureUrls.tutorialCheckIn, '두 번째 퀘스트, 출석체크 한 번', 572 / 347],
  [pictureUrls.tutorialPoints, '매일 출석하면 포인트가 쌓여요', 439 / 393],
  [pictureUrls.tutorialVideo, '세 번째 퀘스트, 비디오 30초 보기', 1027 / 1041],
  [pictureUrls.tutorialMission, '출금 아이콘을 누르고 미션 선택', 385 / 346],
  [pictureUrls.tutorialClaim, '다 끝냈다면 버튼 눌러 보상 받기', 1109 / 1050],
  [pictureUrls.tutorialEnd, '준비됐나요? 이제 시작해요', 467 / 311],
];
/**
 * Replaces only the first picture. Both lists have the same length, so a step and
 * `firstWithButton` mean the same in either.
 */
const fromMyInfo: typeof steps = [
  [pictureUrls.tutorialMyInfo, '내 정보에서도 열 수 있는 시작 퀘스트 3가지', 38 / 21],
  ...steps.slice(1),
];
/** Index of the first image with a button. */
const firstWithButton = 3;

export function OnboardingTutorialModal({
  tutorialVisible,
  setTutorialVisible,
  isFrom = '',
}: Props) {
  // The window's height limits the picture's. At 393 wide, the first picture is about 661 high; in
  // a window 800 wide and 400 high, it would be 1345, so it's cut to 400 and `contain` still shows
  // all of it. The image is requested at twice the uncapped size, here 786 by 1321.
  const { width, height: windowHeight } = useZumivoWindowDimensions();
  // Lives outside the modal's content, so hiding the modal alone wouldn't reset it.
  const [step, setStep] = useState(0);
  const pictures = isFrom === 'myInfoScreen' ? fromMyInfo : steps;
  // The step is always a valid index: it starts at 0 and rises only while a next picture exists.
  const [uri, altText, ratio] = pictures[step]!;
  return (
    <AnimatedModal
      closeOnTapOutside={false}
      backdropOpacity={0.9}
      name="시작 퀘스트 안내"
      onClose={() => {
        setTutorialVisible(false);
        setStep(0);
      }}
      style={styles.position}
      visible={tutorialVisible}
    >
      {({ close }) => {
        // With ten pictures, step 8 leads to 9, and step 9 closes.
        const showNext = () => (step < pictures.length - 1 ? setStep(step + 1) : close());
        return (
          <>
            <Pressable
              accessibilityHint="다음으로"
              accessibilityLabel={altText}
              accessibilityRole="button"
              onPress={showNext}
              style={styles.page}
            >
              <RemotePicture
                fit="contain"
                style={{ width, height: Math.min(width * ratio, windowHeight) }}
                uri={resize(uri, Math.round(width * 2), Math.round(width * ratio * 2))}
              />
            </Pressable>
            {step >= firstWithButton && (
              <Touchable onPress={showNext} style={styles.button}>
                <WhiteText fontSize={18} fontWeight="bold" text="다음으로" />
              </Touchable>
            )}
          </>
        );
      }}
    </AnimatedModal>
  );
}

/**
 * `page` fills the modal, so taps above and below the picture also move on. The button is
 * positioned absolutely and doesn't shift the picture when it appears.
 */
const styles = StyleSheet.create({
  position: { justifyContent: 'center' },
  page: { flex: 1, justifyContent: 'center' },
  button: {
    position: 'absolute',
    right: '10%',
    bottom: 50,
    left: '10%',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: ColorPalette.priceRed,
  },
});
