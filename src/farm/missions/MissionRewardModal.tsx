import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { RewardModal, type RewardModalProps } from '../../missions/RewardModal';
import { rollMs, useRewardReveal } from '../../missions/useRewardReveal';
import { useNativeDriver } from '../../platform/nativeDriver';
import { prefersReducedMotion } from '../../platform/prefersReducedMotion';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { PartyPoppers } from '../../ui/pictures/PartyPoppers';
import { AnimatedNumber } from '../../ui/text/AnimatedNumber';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';
import { WhiteText } from '../../ui/text/WhiteText';

const Title = () => <Heading fontSize={24} lineHeight={34} text="축하합니다!" />;
const Caption = () => <GrayText dark fontSize={14} fontWeight="bold" text="획득 보상" />;

type ModalProps = Pick<RewardModalProps, 'visible' | 'close'>;

interface RewardProps extends ModalProps {
  rewardAmount?: number;
}

export function PigFoodRewardModal({ rewardAmount, ...modalProps }: RewardProps) {
  const { shownAmount, ...lockState } = useRewardReveal(modalProps.visible, rewardAmount);
  return (
    <RewardModal {...modalProps} {...lockState} buttonText="보상 받기" name="축하합니다!">
      <Title />
      <Caption />
      <View>
        <ImageManager source="CheckInPigFood" style={styles.food} />
        <View style={[styles.amount, styles.onFood]}>
          <AnimatedNumber
            animateToNumber={shownAmount}
            animationDuration={rollMs}
            fontStyle={styles.grams}
            includeComma
          />
          <WhiteText fontSize={20} fontWeight="bold" text="g" />
        </View>
      </View>
    </RewardModal>
  );
}

/** Shows the amount of a reward. Pig food and points have their own dialogs. */
export function MissionRewardModal({
  rewardAmount,
  rewardTypeKor,
  unit,
  ...modalProps
}: RewardProps & { rewardTypeKor?: string; unit?: string }) {
  const { shownAmount, ...lockState } = useRewardReveal(modalProps.visible, rewardAmount);
  return (
    <RewardModal {...modalProps} {...lockState} buttonText="보상 받기" name="축하합니다!">
      <PartyPoppers distance={20} durationMs={3000} size={40} style={{ marginHorizontal: 20 }}>
        <Title />
      </PartyPoppers>
      <Caption />
      {rewardTypeKor ? <BlackText fontSize={32} fontWeight="bold" text={rewardTypeKor} /> : null}
      <View style={styles.amount}>
        <AnimatedNumber
          animateToNumber={shownAmount}
          animationDuration={rollMs}
          fontStyle={styles.figures}
          includeComma
        />
        {unit ? <BlackText fontSize={24} fontWeight="bold" text={unit} /> : null}
      </View>
    </RewardModal>
  );
}

/** Tells the user about the bonus for a purchase. */
export const GoldEnvelopePurchaseNudgeModal = (modalProps: ModalProps) => (
  <RewardModal {...modalProps} buttonText="확인" name="황금 돈봉투를 드려요!">
    <Heading
      lineHeight={26}
      style={styles.centred}
      text={'여기서 물건을 구매하시면\n황금 돈봉투를 드려요!'}
    />
    <Wobble>
      <ImageManager source="GoldEnvelopeClosed" style={styles.envelope} />
    </Wobble>
    <View style={styles.notes}>
      <GrayText dark fontSize={12} fontWeight="bold" text="* 1일 1회만 보상이 지급돼요" />
      <GrayText dark fontSize={12} fontWeight="bold" text="* 구매 후 취소 시 보상이 회수돼요" />
    </View>
  </RewardModal>
);

function Wobble({ children }: { children: ReactNode }) {
  const rotation = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (prefersReducedMotion()) return;
    const steps = [-2, 2, 0].map((toValue) =>
      Animated.timing(rotation, { toValue, duration: 100, useNativeDriver }),
    );
    const wobble = Animated.loop(Animated.sequence(steps));
    wobble.start();
    return () => wobble.stop();
  }, [rotation]);
  const rotate = rotation.interpolate({ inputRange: [-2, 2], outputRange: ['-2deg', '2deg'] });
  return <Animated.View style={{ transform: [{ rotate }] }}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  food: { width: 150, height: 100 },
  amount: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2 },
  onFood: { position: 'absolute', top: 40, right: 0, left: 0 },
  grams: { color: ColorPalette.white, fontSize: 24, fontWeight: 'bold', lineHeight: 30 },
  figures: { color: ColorPalette.black, fontSize: 28, fontWeight: 'bold', lineHeight: 34 },
  centred: { textAlign: 'center' },
  envelope: { width: 80, height: 100 },
  notes: { alignItems: 'center', gap: 4 },
});
