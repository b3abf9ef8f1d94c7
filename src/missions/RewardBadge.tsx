import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '../ui/Touchable';

interface Props {
  /** The round picture of the service that rewards a purchase. */
  children: ReactNode;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Says that a purchase earns a reward. A press explains it. */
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
