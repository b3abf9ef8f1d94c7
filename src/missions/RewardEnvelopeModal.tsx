import { StyleSheet, View } from 'react-native';
import { wonUnit } from '../text/won';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { AnimatedNumber } from '../ui/text/AnimatedNumber';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';
import { RewardModal } from './RewardModal';
import { rollMs, useRewardReveal } from './useRewardReveal';

interface Props {
  visible: boolean;
  close: () => void;
  /** In won or points. */
  rewardAmountForDisplay: number;
  /** Whether the reward is cash back, which is paid later. */
  isCashbackPurchase?: boolean;
}

/** Shows a reward in an envelope. */
export function RewardEnvelopeModal({
  rewardAmountForDisplay,
  isCashbackPurchase,
  ...layer
}: Props) {
  const { shownAmount, ...lockState } = useRewardReveal(layer.visible, rewardAmountForDisplay);
  return (
    <RewardModal
      {...layer}
      {...lockState}
      backdrop={<ImageManager source="DailyCheckInEnvelope" style={styles.envelope} />}
      buttonText="뮤렌 받기"
      name="축하합니다!"
      style={styles.letter}
    >
      <Heading text="축하합니다!" />
      <TextAtom
        color={ColorPalette.gray60}
        fontSize={12}
        text={isCashbackPurchase ? '캐시백 예정금액' : '오늘의 당첨금액'}
      />
      <View style={styles.amount}>
        <AnimatedNumber
          animateToNumber={shownAmount}
          animationDuration={rollMs}
          fontStyle={styles.digits}
          includeComma
        />
        <TextAtom color={ColorPalette.red} fontSize={32} fontWeight="bold" text={wonUnit} />
      </View>
    </RewardModal>
  );
}

const styles = StyleSheet.create({
  envelope: { width: '100%', height: 'auto', aspectRatio: 46 / 59 },
  // The letter that sticks out of the envelope.
  letter: {
    position: 'absolute',
    top: 64,
    right: 18,
    left: 18,
    gap: 8,
    paddingTop: 24,
    paddingHorizontal: 16,
    paddingBottom: 16,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  amount: { flexDirection: 'row', alignItems: 'baseline' },
  digits: { color: ColorPalette.red, fontSize: 48, fontWeight: 'bold', lineHeight: 56 },
});
