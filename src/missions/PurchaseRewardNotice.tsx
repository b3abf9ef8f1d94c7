import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';
import { WhiteText } from '../ui/text/WhiteText';

const noticeDurationMs = 3000;

/** Hides the notice after three seconds. */
export function usePurchaseRewardNotice() {
  const [isShown, setIsShown] = useState(false);
  useEffect(() => {
    if (!isShown) return;
    const timer = setTimeout(() => setIsShown(false), noticeDurationMs);
    return () => clearTimeout(timer);
  }, [isShown]);
  return { isShown, show: () => setIsShown(true), hide: () => setIsShown(false) };
}

/** Explains the badge for rewarded purchases. */
export const PurchaseRewardNotice = ({
  onPress,
  opacity = 0.85,
}: {
  onPress: () => void;
  opacity?: number;
}) => (
  <Touchable
    activeOpacity={1}
    onPress={onPress}
    style={[styles.notice, { backgroundColor: `rgba(0, 0, 0, ${opacity})` }]}
  >
    <WhiteText fontSize={16} style={styles.line} text="상품을 구매하면 혜택을 받아요" />
    <WhiteText
      fontSize={16}
      style={styles.line}
      text="해당 표시가 없는 상품은 혜택을 받을 수 없어요."
    />
  </Touchable>
);

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    top: '40%',
    left: '5%',
    width: '90%',
    minHeight: '15%',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 20,
  },
  line: { textAlign: 'center' },
});
