import { runInAction } from 'mobx';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import type { OrderItemInfo } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';

type Field = keyof OrderItemInfo;

const commonFields: Field[] = [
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
  'isAgeLimited',
  'characteristicItem',
  'source',
  'isFrom',
  'initialComponent',
  'impressionId',
  'query',
];

const benefitFields: Field[] = ['isCashbackItem', 'isCheckInDealItem'];

interface CartItemRule {
  /** Fields that are copied in addition to `commonFields`. */
  fields: Field[];
  defaults?: Partial<OrderItemInfo>;
  isTeamDeal?: boolean;
  /**
   * Whether the purchase waits until the backend has recorded the link that the user opened. A friend's link can lower
   * the price.
   */
  shouldWaitForLink?: boolean;
}

const seller: Field[] = ['pickUpAvailablePostCode', 'sellerInfo'];
const single = {
  fields: ['isTaxFree', 'zumivoInvitorId', ...seller, 'visitId', 'skuCatalogId'],
  isTeamDeal: false,
  shouldWaitForLink: true,
} satisfies CartItemRule;
const team = {
  fields: ['teamDealThreshold', 'zumivoInvitorId', ...seller, 'visitId', 'skuCatalogId'],
  isTeamDeal: true,
  shouldWaitForLink: true,
} satisfies CartItemRule;

const cartItemRules = {
  /** The product page writes this cart item before the user taps a purchase button. */
  productPage: {
    fields: [
      'isTaxFree',
      'teamDealThreshold',
      'zumivoInvitorId',
      ...seller,
      'visitId',
      'cpmAdSetId',
    ],
  },
  defaultTeam: { ...team, fields: [...team.fields, 'cpmAdSetId'] },
  defaultSingle: single,
  newUserTeam: {
    fields: ['teamDealThreshold', 'zumivoInvitorId', 'sellerInfo', 'visitId', 'skuCatalogId'],
    isTeamDeal: true,
  },
  newUserSingle: single,
  tenMinDealTeam: { ...team, fields: [...team.fields, 'isTaxFree'] },
  tenMinDealSingle: single,
  cpmAdTeam: { ...team, fields: [...team.fields, 'isTaxFree', 'cpmAdSetId'] },
  cpmAdSingle: { ...single, fields: [...single.fields, 'cpmAdSetId'] },
  brandWeek: { ...team, fields: [...team.fields, 'cpmAdSetId'] },
  cashback: {
    fields: ['isTaxFree', 'skuCatalogId', 'isEventDeal'],
    defaults: { isEventDeal: true },
    isTeamDeal: true,
    shouldWaitForLink: true,
  },
  grovioProduct: {
    fields: ['isTaxFree', 'cpmAdSetId', 'skuCatalogId', 'isEventDeal'],
    defaults: { isEventDeal: true },
    isTeamDeal: true,
    shouldWaitForLink: true,
  },
  /** Used when the user joins a friend's team with `ProductDetailScreenInvitedTeamDealBottomBar`. */
  invitedTeam: {
    fields: ['isTaxFree', 'teamDealThreshold', ...seller, 'visitId', 'skuCatalogId'],
    defaults: { teamDealThreshold: 2 },
    isTeamDeal: true,
  },
  /** Used when the user joins a team in the list on the product page. */
  listedTeam: {
    fields: ['isTaxFree', 'teamDealThreshold', 'zumivoInvitorId', 'visitId', 'cpmAdSetId'],
    isTeamDeal: true,
  },
} satisfies Record<string, CartItemRule>;

type CartItemKind = keyof typeof cartItemRules;

/** The backend can leave any field empty. */
export type OrderItemFacts = Partial<Record<Field, unknown>>;

/**
 * Converts the route params of the product page to fields of the cart item. Spread the result before the product's
 * data, which must override the params.
 */
export const factsFromParams = ({
  cashbackItem,
  ...params
}: ProductDetailScreenParams): OrderItemFacts => ({ ...params, isCashbackItem: cashbackItem });

export function createOrderItemInfo(name: CartItemKind, facts: OrderItemFacts): OrderItemInfo {
  const { fields, defaults }: CartItemRule = cartItemRules[name];
  // Keeps a `null` from the backend if the field has no default value.
  const getField = (field: Field) => facts[field] ?? defaults?.[field] ?? facts[field];
  const all = [...commonFields, ...fields, ...benefitFields.filter((field) => facts[field])];
  return Object.fromEntries(all.map((field) => [field, getField(field)])) as never;
}

export const isWaitingForLinkUsageUpload = (name: CartItemKind) =>
  Boolean((cartItemRules[name] as CartItemRule).shouldWaitForLink) &&
  UserStore.uploadingUserLinkUsage;

/** Writes the product to the cart. Without `teamDealId`, the user buys alone or opens a team. */
export function writeCartItem(
  name: Exclude<CartItemKind, 'productPage'>,
  facts: OrderItemFacts,
  {
    teamDealId,
    isInitialTeamDealLinkInvited,
  }: { teamDealId?: string; isInitialTeamDealLinkInvited?: boolean } = {},
) {
  const index = OrderStore.currentItemIndex;
  runInAction(() => {
    OrderStore.setItemInfoByIndex(createOrderItemInfo(name, facts), index);
    OrderStore.updateUserOrderByIndex(index, {
      isTeamDeal: cartItemRules[name].isTeamDeal,
      teamDealId,
      quantity: OrderStore.currentUserOrdersList[index]?.quantity || 1,
      ...(isInitialTeamDealLinkInvited && { isInitialTeamDealLinkInvited }),
    });
  });
}
