import { AppConfig } from '../config/AppConfig';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import type { PaymentMethodType } from '../net/records/UserInfo';
import { newId } from '../platform/newId';
import { OrderStore } from '../stores/OrderStore';
import { refetchAfterRefusal } from '../stores/order/applyPaymentOutcome';
import { buildOrderTitle } from '../stores/order/buildOrderTitle';
import { toPendingPayment } from '../stores/order/fetchPaymentOutcome';
import { getAmountToPay } from '../stores/order/getAmountToPay';
import { type PaymentResponse, withoutCardData } from '../stores/order/paymentResponse';
import { UserStore } from '../stores/UserStore';
import { gatewayOf } from './cardChoice';
import {
  createFailedRequestAlert,
  finishPurchase,
  finishPurchaseFromCheckout,
  isSignedOut,
  orderNotSentAlert,
  signedOutAlert,
} from './outcomes';
import type { PurchaseAlert, PurchaseFlow, PurchaseStep } from './PurchaseFlow';

function handlePaymentFailure(errorType: string, response: PaymentResponse) {
  const errorResult = withoutCardData(response);
  BackendApis.registerUserErrorLog({ errorType, errorCause: 'server', errorResult });
  // With status 400, the backend has rejected the order, so the app has to register the cart again.
  if (response?.status === 400) OrderStore.invalidateCartRegistration();
}

const prepareImpKakaoPay: PurchaseStep = async ({ navigation, discount, setIsLoading }) => {
  const orderIndicator = newId();
  const externalPaymentInfo = discount ? ({ payment: 'kakao-pay', discount } as const) : undefined;
  const orders = OrderStore.getOrdersToPay().map(
    (order): Order => ({
      ...order,
      orderIndicator,
      ...(externalPaymentInfo && { externalPaymentInfo }),
    }),
  );
  const { uploadUpdatedOrdersInfoWithOrderIndicator: upload } = OrderStore;
  if (!(await upload(orderIndicator, externalPaymentInfo))) return orderNotSentAlert;
  const response = await BackendApis.validateOrder(orders);
  if (!response?.success && typeof response?.msg === 'string') {
    OrderStore.invalidateCartRegistration();
    refetchAfterRefusal(toPendingPayment(orders));
    return ['카카오페이 결제 실패', response.msg, { text: '확인' }];
  }
  if (isSignedOut()) return signedOutAlert;

  const { _id, userName, phoneNumber } = UserStore.userInfo;
  // Prevents a refresh of the user's data when the user returns from KakaoPay's app.
  UserStore.setIsBackgroundForNecessaryUtils(true);
  setIsLoading(false);
  navigation.navigate('KakaoPayScreen', {
    options: {
      pg: discount ? `kakaopay.${AppConfig.kakaoPayPromotionChannel}` : 'kakaopay',
      merchant_uid: orderIndicator,
      name: buildOrderTitle(orders),
      // The full amount. KakaoPay itself subtracts the discount.
      amount: getAmountToPay(orders),
      buyer_name: userName,
      buyer_tel: phoneNumber,
      custom_data: _id,
      app_scheme: 'zumivo',
    },
    orders,
  });
  return undefined;
};

const isFree = () => {
  const [cartItem, secondCartItem] = OrderStore.currentUserOrdersList;
  return (
    cartItem && !secondCartItem && (cartItem.totalPrice ?? 0) + (cartItem.shippingFee ?? 0) === 0
  );
};

const payOnce: PurchaseStep = async (purchase) => {
  if (!isFree()) return prepareImpKakaoPay(purchase);
  const response = await OrderStore.recordKakaoSinglePayResultFromImp({});
  if (OrderStore.isPaid(response)) return finishPurchase(purchase, response, { pop: 3 });
  handlePaymentFailure('kakao pay iamport single pay', response);
  const failure = createFailedRequestAlert(purchase, response);
  if (failure) return failure;
  return [
    '카카오페이 결제 알림',
    response?.data?.msg ?? '카카오페이 결제에 실패했습니다. 잠시 후 다시 시도해주세요.',
    { text: '확인', onPress: purchase.closeScreen },
    { text: '다음에' },
  ];
};

const payByKakao: PurchaseStep = async (purchase) => {
  // A purchase with a discount has to go through KakaoPay's page.
  if (!UserStore.userInfo.kakaoPayInfo?.sid || purchase.discount) return payOnce(purchase);
  const response = await OrderStore.requestKakaoSubscriptionPay();
  if (OrderStore.isPaid(response)) return finishPurchaseFromCheckout(purchase, response);
  handlePaymentFailure('kakao pay subscription pay', response);
  const failure = createFailedRequestAlert(purchase, response);
  if (failure) return failure;
  const reason = response?.data?.msg ?? '기존 카카오페이 정보가 유효하지 않습니다.';
  return [
    '카카오페이 결제 알림',
    `${reason} 카카오페이를 다시 등록하시겠어요?`,
    { text: '등록하기', onPress: () => purchase.restartWith(payOnce) },
    { text: '다음에' },
  ];
};

const noMoney = '잔액이 부족합니다. 결제수단을 확인해주세요.';
const overLimit = '해당 카드는 사용 한도가 초과되었습니다.';
const suspended = '해당 카드는 거래가 정지된 카드입니다.';
const closedIssuer = '해당 카드사 시스템 점검시간입니다. 잠시 후 다시 시도하여 주십시오.';

/** Messages by NicePay's result code. After each of these messages, the app opens the screen for payment methods. */
const cardFaults: Record<string, string | undefined> = {
  1146: noMoney,
  8323: noMoney,
  1082: overLimit,
  9305: overLimit,
  1091: overLimit,
  8521: overLimit,
  1141: suspended,
  8324: suspended,
  1140: '해당 카드는 도난/분실된 카드로 사용하실 수 없습니다.',
  1037: '해당 카드는 교체되었습니다. 교체 발급된 카드를 사용해 주세요.',
  3021: '해당 카드의 유효기간을 다시 한번 확인해 주세요.',
};
const otherFaults: Record<string, string | undefined> = {
  1186: closedIssuer,
  1189: closedIssuer,
  1145: '해당 카드는 해지된 카드입니다. 카드를 다시 한번 확인해 주세요.',
};

function cardDeclinedAlert({ navigation }: PurchaseFlow, response: PaymentResponse): PurchaseAlert {
  const { msg, data } = response?.data ?? {};
  const code = data?.ResultCode ?? '';
  const openPayment = () => navigation.navigate('Payment');
  if (msg) return ['카드 결제 실패', msg, { text: '확인' }];
  if (cardFaults[code]) return ['', cardFaults[code], { text: '확인', onPress: openPayment }];
  if (otherFaults[code]) return ['', otherFaults[code], { text: '확인' }];
  return [
    '카드 결제 알림',
    '기존 카드 정보가 유효하지 않습니다. 결제 수단을 새로 등록하시겠어요?',
    { text: '등록하기', onPress: openPayment },
    { text: '다음에' },
  ];
}

type Billing = [errorType: string, request: (startedAt: Date) => Promise<PaymentResponse>];
const nicePay: Billing = ['nicepay billing pay', OrderStore.requestNicepayBillingPay];
const gateways: Partial<Record<PaymentMethodType, Billing>> = {
  'toss-pay': ['tosspay billing pay', OrderStore.requestTosspayBillingPay],
  payple: ['payple billing pay', OrderStore.requestPaypleBillingPay],
};

const payByCard: PurchaseStep = async (purchase) => {
  const gateway = gatewayOf(UserStore.userInfo.representativeCardInfo);
  const [errorType, request] = gateways[gateway] ?? nicePay;
  const response = await request(purchase.startedAt);
  if (OrderStore.isPaid(response)) return finishPurchaseFromCheckout(purchase, response);
  handlePaymentFailure(errorType, response);
  return createFailedRequestAlert(purchase, response) ?? cardDeclinedAlert(purchase, response);
};

export const proceedPayment: PurchaseStep = async (purchase) => {
  const pay = OrderStore.paymentMethodType === 'kakao-pay' ? payByKakao : payByCard;
  const failure = await pay(purchase);
  // After a failure, reloads data that another device may have changed.
  if (failure) {
    UserStore.loadUserInfo(true);
    UserStore.loadAccumulatedPoints();
  }
  return failure;
};
