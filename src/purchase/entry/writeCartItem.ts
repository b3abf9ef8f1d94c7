import { runInAction } from 'mobx';
import type { ProductDetailScreenParams } from '../../navigation/ProductDetailScreenParams';
import type { OrderItemInfo } from '../../net/records/Order';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';

type Field = keyof OrderItemInfo;

/** Fields of every cart item. */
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

/** Benefits that the user was promised before opening the product. They apply to every purchase button of the page. */
const benefitFields: Field[] = ['isCashbackItem', 'isCheckInDealItem'];

interface CartItemRule {
  /** Additional fields. The cart item replaces the previous cart item, so fields that aren't listed are lost. */
  fields: Field[];
  /** Used if the product has no value for a field. */
  defaults?: Partial<OrderItemInfo>;
  /** Missing for `productPage`, because the user hasn't tapped a purchase button yet. */
  isTeamDeal?: boolean;
  /** Whether the button waits until a received link has been reported to the backend. The link can change the price. */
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
  /** Written by the focused product page, before the user taps a purchase button. */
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
  /** For this kind, `characteristicItem` contains `isCartOrder`. */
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
  /** Joins the team of a friend's link. */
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

/** Data about the product and the origin of the visit. The backend can leave any field empty. */
export type OrderItemFacts = Partial<Record<Field, unknown>>;

/**
 * Converts the route params to data for the cart item. Spread the result before the data about the product, which has
 * to override the params.
 */
export const factsFromParams = ({
  cashbackItem,
  ...params
}: ProductDetailScreenParams): OrderItemFacts => ({ ...params, isCashbackItem: cashbackItem });

export function createOrderItemInfo(name: CartItemKind, facts: OrderItemFacts): OrderItemInfo {
  const { fields, defaults }: CartItemRule = cartItemRules[name];
  // Without a default, `null` stays `null`.
  const getField = (field: Field) => facts[field] ?? defaults?.[field] ?? facts[field];
  const all = [...commonFields, ...fields, ...benefitFields.filter((field) => facts[field])];
  return Object.fromEntries(all.map((field) => [field, getField(field)])) as never;
}

/** Returns whether the button has to wait before it writes the cart item. Call this in `when`. */
export const isWaitingForLinkUsageUpload = (name: CartItemKind) =>
  Boolean((cartItemRules[name] as CartItemRule).shouldWaitForLink) &&
  UserStore.uploadingUserLinkUsage;

/**
 * Writes the cart item of a tapped purchase button. `teamDealId` is the team to join. Without `teamDealId`, the user
 * buys alone or opens a team.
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
