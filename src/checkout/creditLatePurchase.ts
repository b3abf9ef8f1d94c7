import type { Order } from '../net/records/Order';
import { endLatePurchase } from '../orders/finish/handleEndOrderPurchase';
import { reportFailure } from '../platform/crashReporter';
import { creditEnvelope, markRewards } from './proceedPayment';

/** A payment whose outcome comes late earns what others earn, unless the buyer has cancelled it since. */
export function creditLatePurchase(paid: readonly Order[]) {
  const kept = paid.filter(({ status }) => !status?.startsWith('cancel'));
  markRewards(kept);
  for (const { _id } of kept) creditEnvelope(_id!);
  endLatePurchase(kept).catch(reportFailure);
}
