import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Touchable } from '../ui/Touchable';
import { PurchaseRewardNotice, usePurchaseRewardNotice } from './PurchaseRewardNotice';

interface Props {
  /** The round picture of the service that rewards a purchase. */
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Floats over a list whose products earn a reward, and explains itself. */
export function FloatingRewardMark({ children, style }: Props) {
  const notice = usePurchaseRewardNotice();
  return (
    <>
      <Touchable
        accessibilityLabel="구매 혜택 안내"
        activeOpacity={0.8}
        onPress={notice.show}
        style={[styles.mark, style]}
      >
        {children}
      </Touchable>
      {notice.isShown && <PurchaseRewardNotice onPress={notice.hide} />}
    </>
  );
}

const styles = StyleSheet.create({
  mark: {
    position: 'absolute',
    right: 18,
    bottom: 120,
    borderRadius: 30,
    overflow: 'hidden',
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.3)',
  },
});
