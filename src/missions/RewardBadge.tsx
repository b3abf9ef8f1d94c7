import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '../ui/buttons/Touchable';

interface Props {
  /** Image of the service that rewards purchases. */
  children: ReactNode;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Marks screens where purchases are rewarded. `onPress` should show an explanation. */
export const RewardBadge = ({ children, onPress, style }: Props) => (
  <Touchable
    accessibilityLabel="구매 혜택 안내"
    activeOpacity={0.8}
    onPress={onPress}
    style={[styles.mark, style]}
  >
    {children}
  </Touchable>
);

const styles = StyleSheet.create({
  mark: {
    alignSelf: 'center',
    borderRadius: 30,
    overflow: 'hidden',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)',
  },
});
