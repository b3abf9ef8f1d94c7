import { useState } from 'react';
import { LotteryPageButton } from '../../deals/lottery/LotteryPageButton';
import { askToWithdraw } from './askToWithdraw';
import { HistoryCard, type HistoryEntry, OrderQuestionButton, orderedText } from './HistoryCard';

/** Harvests of the farming game can't be bought a second time. */
const harvests = ['Grovio_lastHarvestPurchase', 'Grovio_Harvest', 'grovio-'];

/** An order that is being cancelled, or was, before its parcel left. */
export function PreShippingItemComponent({ item, isFrom }: HistoryEntry) {
  const [isBusy, setIsBusy] = useState(false);
  const { enteringComponent = '' } = item.itemInfo;
  const isHarvest = harvests.some((name) => enteringComponent.includes(name));
  const canWithdraw = item.status === 'canceling-pre-shipping' && !isHarvest;
  return (
    <HistoryCard
      buttons={canWithdraw ? [['주문 취소 철회', () => askToWithdraw(item, setIsBusy)]] : []}
      detailText="주문 및 취소 상세"
      isBusy={isBusy}
      isFrom={isFrom}
      item={item}
      mainText={orderedText(item)}
    >
      <OrderQuestionButton item={item} origin="pre-shipping" />
      {item.itemInfo.isLotteryItem && <LotteryPageButton item={item} />}
    </HistoryCard>
  );
}
