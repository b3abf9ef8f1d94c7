import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimatedNumber } from '../../ui/AnimatedNumber';
import { BlackText } from '../../ui/BlackText';
import { ColorPalette } from '../../ui/ColorPalette';
import { Dialog } from '../../ui/Dialog';
import { GrayText } from '../../ui/GrayText';
import { ImageManager } from '../../ui/ImageManager';

interface RewardProps {
  visible: boolean;
  close: () => void;
  rewardAmount?: number;
}

const pauseMs = 500;

/** The number rolls to the reward once the modal has come. */
function useRevealed(amount = 0) {
  const [shown, setShown] = useState(0);
  useEffect(() => {
    const timer = setTimeout(setShown, pauseMs, amount);
    return () => clearTimeout(timer);
  }, [amount]);
  return shown;
}

const RewardDialog = ({ visible, close, children }: RewardProps & { children: ReactNode }) => (
  <Dialog
    buttons={[{ text: '보상 받기', color: '#D93A43' }]}
    onClose={close}
    title="축하합니다!"
    visible={visible}
  >
    <View style={styles.reward}>
      <GrayText dark fontSize={14} fontWeight="bold" text="획득 보상" />
      {children}
    </View>
  </Dialog>
);

/** What the pig of the check-in gets to eat. */
export const PigFoodRewardModal = (props: RewardProps) => (
  <RewardDialog {...props}>
    <ImageManager source="CheckInPigFood" style={styles.food} />
    <Amount amount={props.rewardAmount} unit="g" />
  </RewardDialog>
);

/** Any other reward of a mission. */
export const MissionRewardModal = ({
  rewardTypeKor,
  unit,
  ...props
}: RewardProps & { rewardTypeKor?: string; unit?: string }) => (
  <RewardDialog {...props}>
    {rewardTypeKor ? <BlackText fontSize={28} fontWeight="bold" text={rewardTypeKor} /> : null}
    <Amount amount={props.rewardAmount} unit={unit} />
  </RewardDialog>
);

function Amount({ amount, unit }: { amount?: number; unit?: string }) {
  return (
    <View style={styles.amount}>
      <AnimatedNumber animateToNumber={useRevealed(amount)} fontStyle={figures} includeComma />
      <BlackText fontSize={20} fontWeight="bold" lineHeight={32} text={unit} />
    </View>
  );
}

/** After a mission of the check-in: buying from the same list pays, too. */
export const GoldEnvelopePurchaseNudgeModal = ({ visible, close }: RewardProps) => (
  <Dialog
    buttons={[{ text: '확인', color: '#D93A43' }]}
    onClose={close}
    title={'여기서 물건을 구매하시면\n황금 돈봉투를 드려요!'}
    visible={visible}
  >
    <View style={styles.reward}>
      <ImageManager source="GoldEnvelopeClosed" style={styles.envelope} />
      <GrayText dark fontSize={12} fontWeight="bold" text="* 1일 1회만 보상이 지급돼요" />
      <GrayText dark fontSize={12} fontWeight="bold" text="* 구매 후 취소 시 보상이 회수돼요" />
    </View>
  </Dialog>
);

const figures = {
  color: ColorPalette.black,
  fontSize: 28,
  fontWeight: 'bold',
  lineHeight: 34,
} as const;

const styles = StyleSheet.create({
  reward: { alignItems: 'center', gap: 8, paddingTop: 16 },
  amount: { flexDirection: 'row', alignItems: 'flex-end', gap: 2 },
  food: { width: 150, height: 100 },
  envelope: { width: 80, height: 100, marginVertical: 8 },
});
