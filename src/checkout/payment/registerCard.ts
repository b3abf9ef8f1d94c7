/*
 * Sends the card form to the chosen gateway and turns the answer into a message for the user, or
 * `undefined` after a success. Any refusal is checked against the reloaded user before it is
 * returned, since the backend may have stored the card even though the response was lost or
 * negative. The recovery step is exported, because the Payple screen needs it without the form.
 */
import { BackendApis } from '../../net/BackendApis';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';

export const unknownRegistrationText =
  '카드가 등록되었는지 확인하지 못했어요. 잠시 후 다시 시도해주세요.';
const generalRefusal = '카드 등록에 실패했어요. 정보가 정확한지 다시 확인해주세요.';

const nicePayRefusals: Record<string, string | undefined> = {
  F115: '현재 카드사의 사정으로 카드 등록이 불가능합니다. 불편을 끼쳐드려 죄송합니다. 최대한 빠른 시일내에 복구될 예정입니다.',
  F201: '이미 등록된 카드 입니다.',
};

/**
 * `undefined` means success, so a handler must return a text for any other outcome.
 */
type Refusal = string | undefined;
export type CardGateway = keyof typeof registrations;

/**
 * The keys define `CardGateway`. The handlers are called with the same arguments, and `toss-pay`
 * ignores the order id.
 */
const registrations = {
  async 'nice-pay'(card: readonly string[], orderId: string): Promise<Refusal> {
    const [, , , , month = '', year = '', password = '', idNumber = ''] = card;
    const number = card.slice(0, 4).join('');
    const response = await UserStore.registerNicePayBilling(
      orderId,
      number,
      year,
      month,
      idNumber,
      password,
    );
    const { ResultCode, ResultMsg } = response ?? {};
    if (ResultCode === 'F100') return undefined;
    BackendApis.registerUserErrorLog({
      errorType: 'nicepay billing register',
      errorCause: 'server',
      // Logs no other fields, because they may contain card data.
      errorResult: { ResultCode, ResultMsg },
    });
    // Without a response the registration may have gone through, so the text mustn't claim a
    // failure.
    if (!response) return unknownRegistrationText;
    // For this code the user sees the gateway's own message. Other codes use the table above, or
    // the general text with the code added for customer support.
    if (ResultCode === 'F113' && ResultMsg) return ResultMsg;
    return (
      nicePayRefusals[ResultCode ?? ''] ??
      `${generalRefusal}\n반복적으로 문제가 발생할 시 아래 코드를 가지고 고객센터에 문의해주세요.\n${ResultCode ?? '응답 없음'}`
    );
  },
  async 'toss-pay'(card: readonly string[]): Promise<Refusal> {
    const [, , , , month = '', year = '', password = '', idNumber = ''] = card;
    const number = card.slice(0, 4).join('');
    const response = await UserStore.registerTossPayBilling(
      number,
      year,
      month,
      idNumber,
      password,
    );
    if (!response) return unknownRegistrationText;
    return response.authenticatedAt ? undefined : generalRefusal;
  },
};

/** Returns the ids of the orders, or a fixed text outside checkout. NicePay always requires an order id. */
const getPurpose = (origin?: string) =>
  (origin !== 'myInfo' &&
    origin !== 'webpay' &&
    OrderStore.currentUserOrdersList
      .map(({ _id }) => _id)
      .join('+')
      .slice(0, 60)) ||
  'registerNicepayBilling';

/**
 * After a failed registration, checks whether the backend has added the card nevertheless. If so, selects the card and
 * returns `true`.
 */
export async function recoverRegisteredCard(number: string): Promise<boolean> {
  // Compares just the first and last four digits, so it accepts a full number as well as a masked
  // one such as '5409****4321'.
  const findCard = () =>
    UserStore.userInfo.cardsInfo?.find(
      ({ cardFirstNumbers, cardLastNumbers }) =>
        cardFirstNumbers === number.slice(0, 4) && cardLastNumbers === number.slice(-4),
    );
  // A card that was listed before the reload doesn't prove that this attempt succeeded. Without
  // this line, registering the same card twice would turn the refusal into a success.
  if (findCard()) return false;
  await UserStore.loadUserInfo(true);
  const registeredCard = findCard();
  // Makes the recovered card the selected one, as the user has just entered it for this purpose.
  if (registeredCard) UserStore.changeUserInfo({ representativeCardInfo: registeredCard });
  return registeredCard !== undefined;
}

/** Returns a message for the user, or `undefined` after a success. */
export async function registerCard(
  gateway: CardGateway,
  card: readonly string[],
  origin?: string,
): Promise<Refusal> {
  // Orders with the ids 'first' and 'second' give 'first+second', cut off after 60 characters. An
  // empty cart leads to the fixed text.
  const refusal = await registrations[gateway](card, getPurpose(origin));
  // After a success the user isn't reloaded here. A recovered card turns the refusal into
  // `undefined`, so callers can't tell it from a normal success.
  return refusal && !(await recoverRegisteredCard(card.slice(0, 4).join(''))) ? refusal : undefined;
}
