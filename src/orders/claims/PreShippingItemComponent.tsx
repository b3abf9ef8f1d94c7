import { useState } from 'react';
import { LotteryPageButton } from '../../deals/lottery/LotteryPageButton';
import { entryPointOf } from '../../navigation/entryPoint';
import { confirmWithdrawClaim } from './confirmWithdrawClaim';
import {
  formatOrderDate,
  HistoryCard,
  type HistoryCardOrder,
  OrderQuestionButton,
} from './HistoryCard';

/** Card for a cancellation before shipping. */
export function PreShippingItemComponent({ item, isFrom }: HistoryCardOrder) {
  const [isBusy, setIsBusy] = useState(false);
  // If the order is a crop from the farming game, its cancellation can't be withdrawn.
  const canWithdraw =
    item.status === 'canceling-pre-shipping' &&
    !entryPointOf(item.itemInfo.enteringComponent).harvest;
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
