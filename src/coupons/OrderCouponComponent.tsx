import { StyleSheet, View } from 'react-native';
import type { UserCoupon } from '../net/records/UserCoupon';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { useThrottle } from '../ui/hooks/useThrottle';
import { RoundCheckbox } from '../ui/inputs/RoundCheckbox';
import { Spinner } from '../ui/screens/Spinner';
import { CouponComponent } from './CouponComponent';

interface Props {
  couponItem: UserCoupon;
  isSelected: boolean;
  /** Whether the user has selected this coupon, but the backend hasn't confirmed it yet. */
  isAwaited: boolean;
  onPress: () => void;
  onSelect: () => void;
}

export function OrderCouponComponent({
  couponItem,
  isSelected,
  isAwaited,
  onPress,
  onSelect,
}: Props) {
  const throttle = useThrottle();
  const handlePress = () => {
    onPress();
    throttle(onSelect, 500);
  };
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={handlePress}
      style={styles.row}
    >
      {isAwaited ? (
        <Spinner color={ColorPalette.red} size={20} />
      ) : (
        <RoundCheckbox checked={isSelected} size={20} />
      )}
      <View style={styles.card}>
        <CouponComponent endAt={couponItem.couponInfo?.endAt} isOrder item={couponItem} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  card: { flexShrink: 1 },
});
