import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { PurchaseRewardNotice, usePurchaseRewardNotice } from './PurchaseRewardNotice';
import { RewardBadge } from './RewardBadge';

interface Props {
  /** Image of the service that rewards purchases. */
  children: ReactNode;
  noticeOpacity?: number;
}

/** Marks screens where purchases are rewarded. A tap shows an explanation. */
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
