/*
 * Turns the payment data of an order into a masked card text, whichever of three field layouts the
 * data uses.
 */
import type { Order } from '../../net/records/Order';

interface CardData {
  data?: {
    CardName?: string;
    CardNo?: string;
    card?: { company?: string; number?: string };
  };
  PCD_PAY_CARDNAME?: string;
  PCD_PAY_CARDNUM?: string;
}

/** Each payment gateway has its own fields for the card's name and number. */
export function formatPaymentCard({ metaData }: NonNullable<Order['paymentInfo']>): string {
  const { data, PCD_PAY_CARDNAME, PCD_PAY_CARDNUM } = (metaData ?? {}) as CardData;
  const name = data?.CardName ?? PCD_PAY_CARDNAME ?? data?.card?.company ?? '';
  // The fallbacks follow the same sequence as those for the name.
  const number = data?.CardNo ?? PCD_PAY_CARDNUM ?? data?.card?.number;
  // Keeps the first four characters and everything from the 13th on, so 1234567890123456 becomes
  // "1234 **** **** 3456". Without a number the result is empty, even if the name is known.
  return number ? `${name} ${number.slice(0, 4)} **** **** ${number.slice(12)}` : '';
}
