import { BackendApis } from '../../net/BackendApis';
import type { CardInfo, PaymentMethodType } from '../../net/records/UserInfo';
import { announce } from '../../platform/announce';
import { safeDecodeURIComponent } from '../../text/safeDecodeURIComponent';
import { ifSameSession } from '../sync/ifSameSession';
import { discardChoice, sendChoice } from '../sync/sendChoice';
import { refetchUserInfo } from './loadUserInfo';
import { savedCard } from './savedCard';
import { createOptimisticSaver, saveOptimistically } from './saveOptimistically';
import { showToast } from './toast';
import { changeUserInfo, mergeUserInfo, userInfoOverrides } from './userRecord';
import { userState } from './userState';

type StoredCard = Partial<
  Pick<CardInfo, 'paymentMethodId' | 'cardFirstNumbers' | 'cardLastNumbers'>
>;

const choiceSubject = 'defaultCard';
const failureMessage = '기본 결제수단을 저장하지 못했어요.';

function setSavedCard(card?: CardInfo, request?: Promise<unknown>) {
  const previousCard = savedCard.current;
  userInfoOverrides.record(
    { representativeCardInfo: previousCard },
    { representativeCardInfo: card },
    request,
  );
  savedCard.current = card;
}

const saveCardOptimistically = createOptimisticSaver(
  () => savedCard.current,
  (card) => {
    savedCard.current = card;
  },
);

/** `extraComparedField` distinguishes cards with the same visible numbers. */
function addUserCard(
  { paymentMethodId = '', cardFirstNumbers = '', cardLastNumbers = '' }: StoredCard,
  details: Pick<CardInfo, 'bid' | 'cardCode' | 'cardName' | 'pgCompany'>,
  extraComparedField?: keyof CardInfo,
) {
  const card: CardInfo = { paymentMethodId, cardFirstNumbers, cardLastNumbers, ...details };
  const isDifferentCard = (each: CardInfo) =>
    each.cardFirstNumbers !== cardFirstNumbers ||
    each.cardLastNumbers !== cardLastNumbers ||
    Boolean(extraComparedField && each[extraComparedField] !== card[extraComparedField]);
  const otherCards = (userState.userInfo.cardsInfo ?? []).filter(isDifferentCard);
  changeUserInfo({ cardsInfo: [...otherCards, card], representativeCardInfo: card });
  // The backend has made the new card the default.
  discardChoice(choiceSubject);
  setSavedCard(card);
}

/** Returns the gateway's response, even if the card was refused. */
export async function registerNicePayBilling(
  ...form: Parameters<typeof BackendApis.registerNicePayBilling>
) {
  const data = await ifSameSession(BackendApis.registerNicePayBilling(...form));
  if (data?.ResultCode === 'F100') {
    const { BID: bid = '', CardCode: cardCode, CardName: cardName = '' } = data;
    addUserCard(data, { bid, cardCode, cardName, pgCompany: 'nice-pay' }, 'cardCode');
  }
  return data;
}

export async function registerTossPayBilling(
  ...form: Parameters<typeof BackendApis.registerTossPayBilling>
) {
  const data = await ifSameSession(BackendApis.registerTossPayBilling(...form));
  if (data?.authenticatedAt) {
    const { billingKey: bid = '', cardCompany: cardName = '' } = data;
    addUserCard(data, { bid, cardName, pgCompany: 'toss-pay' });
  }
  return data;
}

/** The params come from the URL of Payple's last page. */
export async function registerPaypleBilling({
  pid,
  cardNum,
  cardName,
}: Record<'pid' | 'cardNum' | 'cardName', string>) {
  const response = await ifSameSession(
    BackendApis.registerPaypleBilling(pid, cardNum, safeDecodeURIComponent(cardName)),
  );
  if (response?.status === 200 && response.data)
    addUserCard(
      response.data,
      { bid: pid, cardName: response.data.cardName, pgCompany: 'payple' },
      'cardName',
    );
  return response;
}

export const setUserRepresentativeCardInfo = (
  paymentMethodId: string,
  bid: string,
  cardCode: string | undefined,
  cardFirstNumbers: string,
  cardLastNumbers: string,
  cardName: string,
  pgCompany?: PaymentMethodType,
) =>
  changeUserInfo({
    representativeCardInfo: {
      paymentMethodId,
      bid,
      cardCode,
      cardFirstNumbers,
      cardLastNumbers,
      cardName,
      pgCompany,
    },
  });

/** Selects the saved card again. A card that was chosen for a single order must not be charged for the next one. */
export function reselectSavedCard() {
  const { paymentMethodId } = savedCard.current ?? {};
  const card = userState.userInfo.cardsInfo?.find(
    (each) => each.paymentMethodId === paymentMethodId,
  );
  if (card) changeUserInfo({ representativeCardInfo: card });
}

export async function uploadUserRepresentativeCardInfo() {
  const card = userState.userInfo.representativeCardInfo;
  if (!card) return;
  const saveChoice = () => {
    const request = sendChoice(choiceSubject, () =>
      BackendApis.registerRepresentativeCardInfoForMultiplePGs(
        card.paymentMethodId,
        card.bid,
        card.cardCode,
        card.cardFirstNumbers,
        card.cardLastNumbers,
        card.cardName,
        card.pgCompany,
      ),
    );
    setSavedCard(card, request);
    return request;
  };
  if ((await saveCardOptimistically(saveChoice)) !== false) return;
  showToast(failureMessage, 4000);
  // Another device may have deleted the card.
  refetchUserInfo();
}

/** If the deletion fails, the card is shown again, because the card could still be charged. */
export async function deleteUserCard(paymentMethodId: string) {
  const { _id: userId, cardsInfo = [], representativeCardInfo } = userState.userInfo;
  const isDeletedCard = (card?: CardInfo) => card?.paymentMethodId === paymentMethodId;
  // Not `retryOnce`, because the retry must not be sent in the next user's session.
  const request = sendChoice(`card ${paymentMethodId}`, () =>
    BackendApis.deleteNicePayCard(paymentMethodId),
  );
  if (isDeletedCard(savedCard.current)) {
    discardChoice(choiceSubject);
    setSavedCard(undefined, request);
  }
  changeUserInfo(
    {
      cardsInfo: cardsInfo.filter((card) => !isDeletedCard(card)),
      representativeCardInfo: isDeletedCard(representativeCardInfo)
        ? undefined
        : representativeCardInfo,
    },
    request,
  );

  if (!(await request)) {
    // After a failed request, the reloaded user record shows whether the card was deleted.
    const status = await refetchUserInfo();
    const { _id, cardsInfo: currentCards = [] } = userState.userInfo;
    if (_id !== userId) return;
    const isShown = currentCards.some(isDeletedCard);
    if (status !== 200 || isShown) {
      if (!isShown)
        mergeUserInfo({ cardsInfo: [...currentCards, ...cardsInfo.filter(isDeletedCard)] });
      return showToast('카드를 삭제하지 못했어요.', 4000);
    }
  }
  announce('카드를 삭제했어요.');
}

export async function setUserDefaultPaymentMethod(paymentMethodType: PaymentMethodType) {
  if (userState.userInfo.defaultPaymentMethod?.paymentMethodType === paymentMethodType) return;
  const isSaved = await saveOptimistically(() => {
    const request = sendChoice('defaultPaymentMethod', () =>
      BackendApis.registerDefaultPaymentMethod(paymentMethodType),
    );
    changeUserInfo({ defaultPaymentMethod: { paymentMethodType } }, request);
    return request;
  });
  if (isSaved === false) showToast(failureMessage, 4000);
}
