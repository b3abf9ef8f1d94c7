import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { PurchaseRewardNotice, usePurchaseRewardNotice } from './PurchaseRewardNotice';
import { RewardBadge } from './RewardBadge';

interface Props {
  /** The round picture of the service that rewards a purchase. */
  children: ReactNode;
  noticeOpacity?: number;
}

/** Floats over a list whose products earn a reward, and explains itself. */
export function FloatingRewardBadge({ children, noticeOpacity }: Props) {
  const notice = usePurchaseRewardNotice();
  return (
    <>
      <RewardBadge onPress={notice.show} style={styles.position}>
        {children}
      </RewardBadge>
      {notice.isShown && <PurchaseRewardNotice onPress={notice.hide} opacity={noticeOpacity} />}
    </>
  );
}

const styles = StyleSheet.create({ position: { position: 'absolute', right: 18, bottom: 120 } });
