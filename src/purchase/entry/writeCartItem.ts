import { runInAction } from 'mobx';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import type { OrderItemInfo } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';

type Field = keyof OrderItemInfo;

/** What the cart is told of a product, whoever puts it there. */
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

/** What the way to a product promises of its purchase, or asks for it. It holds for every button of the page. */
const benefitFields: Field[] = ['isCashbackItem', 'isCheckInDealItem'];

interface CartItemRule {
  /** What else it tells. The cart keeps nothing of the record before: a field that is not named is gone. */
  fields: Field[];
  /** Stands for what is not known of the product. */
  defaults?: Partial<OrderItemInfo>;
  /** Absent when nothing is bought yet. */
  isTeamDeal?: boolean;
  /** A received link can change the price, so its report has to be answered first. */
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
  /** The page in front, before the buyer has decided anything. */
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
  /** Its characteristics say `isCartOrder`. */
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
  /** Joins the team to which a friend's link has led. */
  invitedTeam: {
    fields: ['isTaxFree', 'teamDealThreshold', ...seller, 'visitId', 'skuCatalogId'],
    defaults: { teamDealThreshold: 2 },
    isTeamDeal: true,
  },
  /** Joins a team from the list on the page. */
  listedTeam: {
    fields: ['isTaxFree', 'teamDealThreshold', 'zumivoInvitorId', 'visitId', 'cpmAdSetId'],
    isTeamDeal: true,
  },
} satisfies Record<string, CartItemRule>;

type CartItemKind = keyof typeof cartItemRules;

/** Everything that is known of the product and of the buyer's way to it. The server may leave any of it empty. */
export type OrderItemFacts = Partial<Record<Field, unknown>>;

/** What the page knows of the buyer's way to it. It goes before what is known of the product itself. */
export const factsFromParams = ({
  cashbackItem,
  ...params
}: ProductDetailScreenParams): OrderItemFacts => ({ ...params, isCashbackItem: cashbackItem });

export function createOrderItemInfo(name: CartItemKind, facts: OrderItemFacts): OrderItemInfo {
  const { fields, defaults }: CartItemRule = cartItemRules[name];
  // Without a default, null stays null.
  const getField = (field: Field) => facts[field] ?? defaults?.[field] ?? facts[field];
  const all = [...commonFields, ...fields, ...benefitFields.filter((field) => facts[field])];
  return Object.fromEntries(all.map((field) => [field, getField(field)])) as never;
}

/** For observers: whether the button has to wait before it may write. */
export const isWaitingForLinkUsageUpload = (name: CartItemKind) =>
  Boolean((cartItemRules[name] as CartItemRule).shouldWaitForLink) &&
  UserStore.uploadingUserLinkUsage;

/**
 * What a pressed purchase button writes into the cart. `teamDealId` names the team that the buyer joins; without it
 * they buy alone or open a team, whatever they tried to join before.
 */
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
