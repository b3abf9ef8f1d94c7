import { useState } from 'react';
import { LotteryPageButton } from '../../deals/lottery/LotteryPageButton';
import { entryOf } from '../../navigation/entry';
import { confirmWithdrawClaim } from './confirmWithdrawClaim';
import {
  formatOrderDate,
  HistoryCard,
  type HistoryEntry,
  OrderQuestionButton,
} from './HistoryCard';

/** An order that is being cancelled, or was, before its parcel left. */
export function PreShippingItemComponent({ item, isFrom }: HistoryEntry) {
  const [isBusy, setIsBusy] = useState(false);
  // Harvests of the farming game can't be bought a second time.
  const canWithdraw =
    item.status === 'canceling-pre-shipping' && !entryOf(item.itemInfo.enteringComponent).harvest;
  return (
    <HistoryCard
      buttons={canWithdraw ? [['주문 취소 철회', () => confirmWithdrawClaim(item, setIsBusy)]] : []}
      detailText="주문 및 취소 상세"
      isBusy={isBusy}
      isFrom={isFrom}
      item={item}
      mainText={formatOrderDate(item)}
    >
      <OrderQuestionButton item={item} origin="pre-shipping" />
      {item.itemInfo.isLotteryItem && <LotteryPageButton item={item} />}
    </HistoryCard>
  );
}
