import type { AddressInfo, CardInfo } from '../../src/net/records/UserInfo';
import { getShippingFee } from '../../src/stores/order/getShippingFee';
import { isSameAddress } from '../../src/stores/user/isSameAddress';
import type { Database } from '../books/createDatabase';
import { ruralAreaShippingFeeInfo } from '../orders/shipping';
import {
  type Feature,
  HttpError,
  pickFields,
  requireStrings,
  requireUser,
} from '../server/Backend';
import { newId } from '../server/newId';
import type { User } from '../server/User';
import { addressOf } from './sanitizeOrder';

const issuers = ['국민카드', '신한카드', '현대카드', '삼성카드', '하나카드'];

const cardForm = ['cardNumber', 'expYear', 'expMonth', 'idNumber', 'cardPassword'] as const;
type CardForm = Record<(typeof cardForm)[number], string>;

const addressForm = [
  'addressId',
  'recipient',
  'postcode',
  'postcodeAddress',
  'detailAddress',
  'recipientPhoneNumber',
  'frontDoorPassword',
  'receivingMethod',
  'detailForReceivingMethod',
] as const;
const paymentMethods = ['nice-pay', 'toss-pay', 'payple', 'kakao-pay'];

/** A card whose number ends so is refused with NicePay's code for it. All others that fit the form are taken. */
const refusedEndings: Record<string, string | undefined> = { '0115': 'F115', '0999': 'F999' };

/** Why no gateway would take the card: a code of NicePay's, and its words. */
function refusalOf(
  { cardsInfo }: User,
  { cardNumber, expYear, expMonth, idNumber, cardPassword }: CardForm,
) {
  if (!/^\d{14,16}$/.test(cardNumber)) return ['F113', '카드번호를 확인해주세요.'];
  const isOver = Date.UTC(2000 + Number(String(expYear).slice(-2)), Number(expMonth)) < Date.now();
  if (!/^(0[1-9]|1[0-2])$/.test(expMonth) || isOver) return ['F113', '유효기간을 확인해주세요.'];
  if (!/^(\d{6}|\d{10})$/.test(idNumber) || !/^\d{2}$/.test(cardPassword))
    return ['F113', '생년월일 또는 비밀번호를 확인해주세요.'];
  const [first, last] = [cardNumber.slice(0, 4), cardNumber.slice(-4)];
  if (cardsInfo.some((card) => card.cardFirstNumbers === first && card.cardLastNumbers === last))
    return ['F201', '이미 등록된 카드입니다.'];
  const code = refusedEndings[last];
  return code && [code, '카드를 등록할 수 없습니다.'];
}

/** Of the card's number only its ends stay, and nothing of what proves its owner. */
function saveCard(user: User, cardNumber: string, pgCompany: CardInfo['pgCompany'], more = {}) {
  const card: CardInfo = {
    paymentMethodId: newId(),
    bid: `local-${newId()}`,
    cardFirstNumbers: cardNumber.slice(0, 4),
    cardLastNumbers: cardNumber.slice(-4),
    cardName: issuers[Number(cardNumber.slice(0, 2)) % issuers.length]!,
    pgCompany,
    ...more,
  };
  user.cardsInfo = [...user.cardsInfo, card];
  user.representativeCardInfo = card;
  return card;
}

/** The addresses and the ways to pay that a buyer keeps. */
export const wallet = ({ orders, payplePayers }: Database): Feature => ({
  rest: {
    'POST /backend/users/addresses': (call) => {
      const user = requireUser(call);
      const address = pickFields(call.body.addressInfo, addressForm) as AddressInfo;
      const isText = Object.values(address).every((value) => typeof value === 'string');
      if (!address.addressId || !isText) throw new HttpError(400);
      const others = user.addressesInfo.filter(
        (other) => other.addressId !== address.addressId && !isSameAddress(other, address),
      );
      user.addressesInfo = [...others, address];
      user.defaultAddressInfo = address;
      user.addressRegisterLogsNum++;
      return { status: 200 };
    },
    'POST /backend/users/addresses/default': (call) => {
      const user = requireUser(call);
      const { addressInfo } = call.body;
      const address = addressOf(user, addressInfo);
      if (!address && addressInfo?.addressId) throw new HttpError(400);
      user.defaultAddressInfo = address ?? {};
      return {};
    },
    'DELETE /backend/users/addresses': (call) => {
      const user = requireUser(call);
      const { addressId = call.query.addressId } = call.body ?? {};
      user.addressesInfo = user.addressesInfo.filter((address) => address.addressId !== addressId);
      return {};
    },
    /** Until the seller has packed the parcel, and for what was paid. */
    'PUT /backend/orders/addresses': (call) => {
      const user = requireUser(call);
      const order = orders.mine(user, call.body.orderId);
      const address = addressOf(user, call.body.addressInfo);
      if (!order || !address) return { status: 400 };
      const isEarly = ['team-gathering', 'pre-shipping'].includes(order.status);
      const fee = getShippingFee(address.postcode, ruralAreaShippingFeeInfo);
      if (!isEarly || order.excelDownloadedAt || fee !== (order.shippingFee ?? 0))
        return { status: 2001 };
      order.addressInfo = address;
      return { status: 2000 };
    },

    'POST /backend/users/pay-methods/default': (call) => {
      const { paymentMethodType } = call.body;
      if (!paymentMethods.includes(paymentMethodType)) throw new HttpError(400);
      requireUser(call).defaultPaymentMethod = { paymentMethodType };
      return {};
    },
    'POST /backend/users/pay-methods/cards/representative': (call) => {
      const user = requireUser(call);
      const card = user.cardsInfo.find(
        ({ paymentMethodId }) => paymentMethodId === call.body.cardId,
      );
      if (!card) throw new HttpError(400);
      user.representativeCardInfo = card;
      return {};
    },
    'POST /backend/users/pay-methods/nicepay': (call) => {
      const form = requireStrings(call.body, cardForm);
      const refusal = refusalOf(requireUser(call), form);
      if (refusal) return { data: { ResultCode: refusal[0], ResultMsg: refusal[1] } };
      const { bid, cardName, ...card } = saveCard(requireUser(call), form.cardNumber, 'nice-pay', {
        cardCode: form.cardNumber.slice(0, 2),
      });
      const data = { ...card, ResultCode: 'F100', BID: bid, CardName: cardName };
      return { data: { ...data, CardCode: card.cardCode } };
    },
    'POST /backend/users/pay-methods/tosspay': (call) => {
      const form = requireStrings(call.body, cardForm);
      const refusal = refusalOf(requireUser(call), form);
      if (refusal) return { data: { message: refusal[1] } };
      const { bid, cardName, ...card } = saveCard(requireUser(call), form.cardNumber, 'toss-pay');
      const authenticatedAt = new Date().toISOString();
      return {
        data: { ...card, authenticatedAt, billingKey: bid, cardCompany: cardName },
      };
    },
    'POST /backend/users/pay-methods/payple': (call) => {
      const user = requireUser(call);
      const { pid, cardNumber, cardName } = requireStrings(call.body, [
        'pid',
        'cardNumber',
        'cardName',
      ]);
      const known = user.cardsInfo.find(({ bid }) => bid === pid);
      // A card belongs to whoever names it first.
      if (!known && !payplePayers.delete(pid)) throw new HttpError(400);
      const data = known ?? saveCard(user, cardNumber, 'payple', { bid: pid, cardName });
      return { status: 200, data };
    },
    'DELETE /backend/users/pay-methods/nicepay': (call) => {
      const user = requireUser(call);
      const { cardId = call.query.cardId } = call.body ?? {};
      user.cardsInfo = user.cardsInfo.filter(({ paymentMethodId }) => paymentMethodId !== cardId);
      return { data: {} };
    },
  },
});
