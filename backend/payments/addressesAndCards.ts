/*
 * Keeps a user's delivery addresses and payment cards, and changes the address of an order that
 * hasn't shipped yet. The handlers find the signed-in user first or after a check of the body,
 * then change the user record in place. Registering a card with a full number runs findCardError
 * before saveCard, and the answer is then renamed to the fields of the payment company in
 * question. The payple route skips that check and relies on a pid that payplePayers must know.
 * Addresses and cards are replaced as whole arrays, while the default address and the
 * representative card are separate fields beside those arrays.
 */
import type { AddressInfo, CardInfo } from '../../src/net/records/UserInfo';
import { getShippingFee } from '../../src/stores/order/getShippingFee';
import { isSameAddress } from '../../src/stores/user/isSameAddress';
import type { Database } from '../database/createDatabase';
import { ruralAreaShippingFeeInfo } from '../orders/shipping';
import {
  type Feature,
  HttpError,
  pickFields,
  requireStrings,
  requireUser,
} from '../server/Feature';
import { newId } from '../server/newId';
import type { User } from '../server/User';
import { findUserAddress } from './sanitizeOrder';

const issuers = ['국민카드', '신한카드', '현대카드', '삼성카드', '하나카드'];

const cardFields = ['cardNumber', 'expYear', 'expMonth', 'idNumber', 'cardPassword'] as const;
type CardForm = Record<(typeof cardFields)[number], string>;

/**
 * The posted address is reduced to these names before it is stored, so a new address field must be
 * added here too.
 */
const addressFields = [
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

/** NicePay's error codes for test cards, by the card's last four digits. */
const refusalCodes: Record<string, string | undefined> = { '0115': 'F115', '0999': 'F999' };

/**
 * Returns a pair of error code and message for the first check that fails, or a falsy value if the
 * card can be registered. The format checks come first, because the later ones cut digits out of
 * the card number.
 */
function findCardError(
  { cardsInfo }: User,
  { cardNumber, expYear, expMonth, idNumber, cardPassword }: CardForm,
  now: Date,
) {
  if (!/^\d{14,16}$/.test(cardNumber)) return ['F113', '카드번호를 확인해주세요.'];
  // Date.UTC counts months from zero, so a month counted from one gives the start of the following
  // month. Year '35' and month '05' give 1 June 2035, which keeps the card valid through May in
  // UTC. Taking the last two digits accepts both '35' and '2035'.
  const isExpired =
    Date.UTC(2000 + Number(String(expYear).slice(-2)), Number(expMonth)) < now.getTime();
  // A month that isn't a number makes the date NaN, which never counts as expired, so the pattern
  // must reject it here.
  if (!/^(0[1-9]|1[0-2])$/.test(expMonth) || isExpired) return ['F113', '유효기간을 확인해주세요.'];
  if (!/^(\d{6}|\d{10})$/.test(idNumber) || !/^\d{2}$/.test(cardPassword))
    return ['F113', '생년월일 또는 비밀번호를 확인해주세요.'];
  // Stored cards have just these eight digits, so two different numbers that share them count as
  // the same card.
  const [firstNumbers, lastNumbers] = [cardNumber.slice(0, 4), cardNumber.slice(-4)];
  if (
    cardsInfo.some(
      (card) => card.cardFirstNumbers === firstNumbers && card.cardLastNumbers === lastNumbers,
    )
  )
    return ['F201', '이미 등록된 카드입니다.'];
  const code = refusalCodes[lastNumbers];
  // Gives undefined for a card without a refusal code, which callers read as success.
  return code && [code, '카드를 등록할 수 없습니다.'];
}

/** Stores only the first and last four digits of the card number. */
function saveCard(user: User, cardNumber: string, pgCompany: CardInfo['pgCompany'], fields = {}) {
  // The spread comes last, so a caller can replace the defaults; payple does this with its own bid
  // and cardName. The default name depends on the first two digits: 94 % 5 is 4, which picks the
  // last issuer.
  const card: CardInfo = {
    paymentMethodId: newId(),
    bid: `local-${newId()}`,
    cardFirstNumbers: cardNumber.slice(0, 4),
    cardLastNumbers: cardNumber.slice(-4),
    cardName: issuers[Number(cardNumber.slice(0, 2)) % issuers.length]!,
    pgCompany,
    ...fields,
  };
  user.cardsInfo = [...user.cardsInfo, card];
  // A newly saved card becomes the representative one at once, even if the user had chosen
  // another.
  user.representativeCardInfo = card;
  return card;
}

export const addressAndCardFeature = ({ clock, orders, payplePayers }: Database): Feature => ({
  rest: {
    'POST /backend/users/addresses': (request) => {
      const user = requireUser(request);
      const address = pickFields(request.body.addressInfo, addressFields) as AddressInfo;
      const isText = Object.values(address).every((value) => typeof value === 'string');
      if (!address.addressId || !isText) throw new HttpError(400);
      // Drops an entry with the same id, which makes this an edit, and also an entry for the same
      // address under another id, which avoids duplicates.
      const otherAddresses = user.addressesInfo.filter(
        (otherAddress) =>
          otherAddress.addressId !== address.addressId && !isSameAddress(otherAddress, address),
      );
      user.addressesInfo = [...otherAddresses, address];
      user.defaultAddressInfo = address;
      user.addressRegisterLogsNum++;
      return { status: 200 };
    },
    'POST /backend/users/addresses/default': (request) => {
      const user = requireUser(request);
      const { addressInfo } = request.body;
      const address = findUserAddress(user, addressInfo);
      // An id that matches none of the user's addresses is an error, but a request without an id
      // clears the default address.
      if (!address && addressInfo?.addressId) throw new HttpError(400);
      user.defaultAddressInfo = address ?? {};
      return {};
    },
    'DELETE /backend/users/addresses': (request) => {
      const user = requireUser(request);
      // The id may come in the body or in the query. The query counts only if the body has no
      // addressId.
      const { addressId = request.query.addressId } = request.body ?? {};
      user.addressesInfo = user.addressesInfo.filter((address) => address.addressId !== addressId);
      return {};
    },
    'PUT /backend/orders/addresses': (request) => {
      const user = requireUser(request);
      const order = orders.findForUser(user, request.body.orderId);
      const address = findUserAddress(user, request.body.addressInfo);
      if (!order || !address) return { status: 400 };
      const isBeforeShipping = ['team-gathering', 'pre-shipping'].includes(order.status);
      const fee = getShippingFee(address.postcode, ruralAreaShippingFeeInfo);
      // The shipping fee belongs to the order already, so the new address must cost the same. An
      // order without a fee can't move to an address with a surcharge of 3000.
      if (!isBeforeShipping || order.excelDownloadedAt || fee !== (order.shippingFee ?? 0))
        return { status: 2001 };
      order.addressInfo = address;
      return { status: 2000 };
    },

    'POST /backend/users/pay-methods/default': (request) => {
      const { paymentMethodType } = request.body;
      if (!paymentMethods.includes(paymentMethodType)) throw new HttpError(400);
      requireUser(request).defaultPaymentMethod = { paymentMethodType };
      return {};
    },
    'POST /backend/users/pay-methods/cards/representative': (request) => {
      const user = requireUser(request);
      const card = user.cardsInfo.find(
        ({ paymentMethodId }) => paymentMethodId === request.body.cardId,
      );
      if (!card) throw new HttpError(400);
      user.representativeCardInfo = card;
      return {};
    },
    'POST /backend/users/pay-methods/nicepay': (request) => {
      const form = requireStrings(request.body, cardFields);
      const refusal = findCardError(requireUser(request), form, clock.now());
      if (refusal) return { data: { ResultCode: refusal[0], ResultMsg: refusal[1] } };
      // Takes out bid and cardName because NicePay's answer carries them as BID and CardName.
      const { bid, cardName, ...card } = saveCard(
        requireUser(request),
        form.cardNumber,
        'nice-pay',
        {
          cardCode: form.cardNumber.slice(0, 2),
        },
      );
      const data = { ...card, ResultCode: 'F100', BID: bid, CardName: cardName };
      return { data: { ...data, CardCode: card.cardCode } };
    },
    'POST /backend/users/pay-methods/tosspay': (request) => {
      const form = requireStrings(request.body, cardFields);
      const refusal = findCardError(requireUser(request), form, clock.now());
      if (refusal) return { data: { message: refusal[1] } };
      const { bid, cardName, ...card } = saveCard(
        requireUser(request),
        form.cardNumber,
        'toss-pay',
      );
      const authenticatedAt = clock.now().toISOString();
      return {
        data: { ...card, authenticatedAt, billingKey: bid, cardCompany: cardName },
      };
    },
    'POST /backend/users/pay-methods/payple': (request) => {
      const user = requireUser(request);
      const { pid, cardNumber, cardName } = requireStrings(request.body, [
        'pid',
        'cardNumber',
        'cardName',
      ]);
      // A repeated request finds the card under its pid and returns it without saving a second
      // one. For a new card, the delete uses up the pid, so the order of the two conditions
      // matters.
      const storedCard = user.cardsInfo.find(({ bid }) => bid === pid);
      // Rejects a card that is unknown or belongs to another user.
      if (!storedCard && !payplePayers.delete(pid)) throw new HttpError(400);
      const data = storedCard ?? saveCard(user, cardNumber, 'payple', { bid: pid, cardName });
      return { status: 200, data };
    },
    'DELETE /backend/users/pay-methods/nicepay': (request) => {
      const user = requireUser(request);
      const { cardId = request.query.cardId } = request.body ?? {};
      user.cardsInfo = user.cardsInfo.filter(({ paymentMethodId }) => paymentMethodId !== cardId);
      return { data: {} };
    },
  },
});
