import type { OrderItemInfo } from '../../net/records/Order';

type Field = keyof OrderItemInfo;

/** What the cart is told of a product, whoever puts it there. */
const always: Field[] = [
  'itemId',
  'itemTitle',
  'optionsInfo',
  'itemImageUri',
  'shippingInfo',
  'teamPurchasePrice',
  'individualPurchasePrice',
  'purchaseLimits',
  'enteringComponent',
  'sellerId',
  'invitorId',
  'invitedOrderId',
  'isViralItem',
  'characteristicItem',
  'source',
  'isFrom',
  'initialComponent',
  'impressionId',
  'query',
];

/** And what else each writer tells. The cart keeps nothing of the record before: a field that is not named is gone. */
const further = {
  productPage: [
    'isTaxFree',
    'teamDealThreshold',
    'zumivoInvitorId',
    'pickUpAvailablePostCode',
    'sellerInfo',
    'visitId',
    'cpmAdSetId',
  ],
} satisfies Record<string, Field[]>;

/** Everything that is known of the product and of the buyer's way to it. The server may leave any of it empty. */
export type OrderItemFacts = Partial<Record<Field, unknown>>;

export function orderItemInfo(writer: keyof typeof further, facts: OrderItemFacts): OrderItemInfo {
  const fields = [...always, ...further[writer]];
  return Object.fromEntries(fields.map((field) => [field, facts[field]])) as never;
}
