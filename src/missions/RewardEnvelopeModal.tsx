import { Animated, StyleSheet, View } from 'react-native';
import { AnimatedNumber } from '../ui/AnimatedNumber';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { ModalLayer } from '../ui/ModalLayer';
import { TextAtom } from '../ui/TextAtom';
import { Touchable } from '../ui/Touchable';
import { useZumivoWindowDimensions } from '../ui/useZumivoWindowDimensions';
import { WhiteText } from '../ui/WhiteText';
import { rollMs, useRewardReveal } from './useRewardReveal';

interface Props {
  visible: boolean;
  close: () => void;
  /** Won or points. */
  rewardAmountForDisplay: number;
  /** It comes later, with the parcel. */
  isCashbackPurchase?: boolean;
}

/** Hands a reward over: the digits roll into place before the buyer can go on. */
export function RewardEnvelopeModal(props: Props) {
  const { visible, close, rewardAmountForDisplay: amount } = props;
  const { shown, isLocked, isCrossLocked } = useRewardReveal(visible, amount);
  const { width } = useZumivoWindowDimensions();
  const envelope = width - 96;
  return (
    <ModalLayer
      closeOnTapOutside={!isLocked}
      dim={0.6}
      name="축하합니다!"
      onClose={close}
      style={styles.place}
      visible={visible}
    >
      {(layer) => (
        <Animated.View style={{ opacity: layer.progress, width: envelope }}>
          <Touchable
            accessibilityLabel="닫기"
            disabled={isCrossLocked}
            hitSlop={10}
            onPress={() => layer.close()}
            style={styles.close}
          >
            <ImageManager size={26} source="DailyCheckInClose" />
          </Touchable>
          <ImageManager
            source="DailyCheckInEnvelope"
            style={{ width: envelope, height: (envelope * 59) / 46 }}
          />
          <View style={styles.letter}>
            <BlackText
              accessibilityRole="header"
              fontSize={18}
              fontWeight="bold"
              text="축하합니다!"
            />
            <TextAtom
              color={ColorPalette.gray60}
              fontSize={12}
              text={props.isCashbackPurchase ? '캐시백 예정금액' : '오늘의 당첨금액'}
            />
            <View style={styles.amount}>
              <AnimatedNumber
                animateToNumber={shown}
                animationDuration={rollMs}
                fontStyle={styles.digits}
                includeComma
              />
              <TextAtom color={ColorPalette.red} fontSize={32} fontWeight="bold" text="원" />
            </View>
            <Touchable
              disabled={isLocked}
              onPress={() => layer.close()}
              style={[styles.button, isLocked && styles.locked]}
            >
              <WhiteText fontSize={16} fontWeight="bold" text="뮤렌 받기" />
            </Touchable>
          </View>
        </Animated.View>
      )}
    </ModalLayer>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center' },
  close: { alignSelf: 'flex-end', marginBottom: 8 },
  // The paper that sticks out of the envelope.
  letter: {
    position: 'absolute',
    top: 54,
    right: 18,
    left: 18,
    alignItems: 'center',
    gap: 8,
    paddingTop: 24,
    paddingHorizontal: 16,
    paddingBottom: 16,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  amount: { flexDirection: 'row', alignItems: 'baseline' },
  digits: { color: ColorPalette.red, fontSize: 48, fontWeight: 'bold', lineHeight: 56 },
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    justifyContent: 'center',
    minHeight: 48,
    borderRadius: 8,
    backgroundColor: '#E93E47',
  },
  locked: { backgroundColor: 'rgba(0, 0, 0, 0.3)' },
});
