import type { Order } from '../net/records/Order';
import {
  type EndOrderMovement,
  handleEndOrderPurchase,
} from '../orders/finish/handleEndOrderPurchase';
import { reportFailure } from '../platform/crashReporter';
import { AuthStore } from '../stores/AuthStore';
import { OrderStore } from '../stores/OrderStore';
import type { PaymentResponse } from '../stores/order/paymentResponse';
import { UserStore } from '../stores/UserStore';
import type { PurchaseAlert, PurchaseFlow, PurchaseStep } from './PurchaseFlow';

export const createAlreadyPaidAlert = ({ closeScreen }: PurchaseFlow): PurchaseAlert => [
  '',
  '이미 해당 주문은 결제가 완료되었습니다. "내 정보" -> "내 주문 현황" 에서 주문 정보를 확인해주세요.',
  {
    text: '확인',
    onPress: () => {
      OrderStore.cancelUnpaidDuplicates();
      closeScreen();
    },
  },
];

export const orderNotSentAlert: PurchaseAlert = [
  '주문을 접수하지 못했어요',
  '아직 결제되지 않았어요. 인터넷 연결을 확인하고 다시 시도해주세요.',
  { text: '확인' },
];

export function finishPurchase(
  purchase: PurchaseFlow,
  response: PaymentResponse,
  movement: EndOrderMovement,
) {
  handleEndOrderPurchase(purchase.navigation, response, movement).catch((error) => {
    reportFailure(error);
    purchase.setIsLoading(false);
  });
  return undefined;
}

/** After a successful payment, closes checkout and the screen below. */
export const finishPurchaseFromCheckout = (purchase: PurchaseFlow, response: PaymentResponse) =>
  finishPurchase(purchase, response, {
    pop: 2,
    loading: { setState: purchase.setIsLoading, value: false },
  });

const recheckOutcome: PurchaseStep = async (purchase) => {
  const paidOrders: Order[] = [];
  let refusalAlert: PurchaseAlert | undefined;
  const payment = await OrderStore.checkCartPayment(
    (orders) => paidOrders.push(...orders),
    (reason) => {
      refusalAlert = ['결제되지 않았어요', reason, { text: '확인' }];
    },
  );
  if (paidOrders.length) {
    OrderStore.cancelUnpaidDuplicates();
    return finishPurchaseFromCheckout(purchase, {
      status: 200,
      data: { ordersListProcessed: paidOrders },
    });
  }
  if (payment === 'paid') return createAlreadyPaidAlert(purchase);
  if (payment !== 'unpaid') return createUnknownPaymentAlert(purchase);
  return (
    refusalAlert ?? ['', '결제되지 않은 주문이에요. 다시 결제하실 수 있어요.', { text: '확인' }]
  );
};

/** Returns whether the user isn't signed in. The session can expire at any time, even during a purchase. */
export const isSignedOut = () =>
  !AuthStore.token ||
  UserStore.userInfo.needsLogin ||
  !AuthStore.isSessionOf(UserStore.userInfo._id);

export const signedOutAlert: PurchaseAlert = [
  '결제되지 않았어요',
  '로그인이 만료되어 결제하지 않았어요. 다시 로그인한 뒤 결제해주세요.',
  { text: '확인' },
];

/**
 * Creates the alert for a payment with an unknown outcome. Doesn't offer to pay again, because the user may have been
 * charged.
 */
export function createUnknownOutcomeAlert(
  onRecheck: () => void,
  onClose?: () => void,
): PurchaseAlert {
  const title = '결제 결과를 확인하지 못했어요';
  // A signed-out user can't check the payment, so the alert has no button for the check.
  if (isSignedOut())
    return [
      title,
      '이미 결제되었을 수 있어요. 다시 결제하지 말고 로그인해주세요. 로그인하시면 결제 결과를 알려드릴게요.',
      { text: '확인', onPress: onClose },
    ];
  return [
    title,
    '이미 결제되었을 수 있어요. 다시 결제하지 말고, 잠시 후 결제 결과를 확인해주세요.',
    { text: '닫기', style: 'cancel', onPress: onClose },
    { text: '결제 결과 확인', onPress: onRecheck },
  ];
}
export const createUnknownPaymentAlert = ({ continueWith }: PurchaseFlow): PurchaseAlert =>
  createUnknownOutcomeAlert(() => continueWith(recheckOutcome));

/**
 * Returns an alert if the response was lost or the session has expired. Returns `undefined` if the payment was refused.
 */
export function createFailedRequestAlert(
  purchase: PurchaseFlow,
  response: PaymentResponse,
): PurchaseAlert | undefined {
  if (!response) return createUnknownPaymentAlert(purchase);
  return response.status === 401 ? signedOutAlert : undefined;
}
