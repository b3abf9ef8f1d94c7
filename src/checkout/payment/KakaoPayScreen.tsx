import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { parseDynamicLink } from '../../links/parseDynamicLink';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { handleEndOrderPurchase } from '../../orders/finish/handleEndOrderPurchase';
import { reportFailure } from '../../platform/crashReporter';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { pagePayments } from '../../stores/order/kakaoPay';
import {
  applyPaymentOutcome,
  fetchPaymentOutcome,
  type PaymentResponse,
  toPendingPayment,
} from '../../stores/order/pay';
import { trackPaymentPageVisit } from '../../stores/order/paymentPageVisits';
import { UserStore } from '../../stores/UserStore';
import { safeDecodeURIComponent } from '../../text/safeDecodeURIComponent';
import { BasicHeader } from '../../ui/BasicHeader';
import { ColorPalette } from '../../ui/ColorPalette';
import { FullPageLoading } from '../../ui/FullPageLoading';
import { useAndroidBack } from '../../ui/useAndroidBack';
import { useOneAtATime } from '../../ui/useOneAtATime';
import { BridgedPage } from '../../webview/BridgedPage';
import { openExternalApp } from '../../webview/gateway/openExternalApp';
import { type GatewayResult, PaymentGatewayPage } from '../../webview/gateway/PaymentGatewayPage';
import { useWebPage } from '../../webview/useWebPage';
import { createUnknownOutcomeAlert, isSignedOut, signedOutAlert } from '../outcomes';
import { confirmStopPayment } from './confirmStopPayment';
import { gatewayTitle } from './gatewayTitle';
import { PaymentOverlay } from './PaymentOverlay';

const failed = '카카오페이 결제에 실패했습니다. 잠시 후 다시 시도해주세요.';

/** The page of NicePay leads there when it is done. */
const isResult = (address: string) =>
  /^https?:/.test(address) && address.includes('payment/result');

const resultOf = (address: string) =>
  Object.fromEntries(
    Object.entries(parseDynamicLink(address) ?? {}).map(([key, value]) => [
      key,
      safeDecodeURIComponent(String(value)),
    ]),
  );

/** Pays the cart once with KakaoPay: on a page of NicePay if the backend names one, or else through the payment gateway. */
export function KakaoPayScreen() {
  const { options, orders = [] } = useRouteParams('KakaoPayScreen');
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const page = useWebPage();
  /** Empty: there is none. */
  const [pageAddress, setPageAddress] = useState<string>();
  const [isRecording, run] = useOneAtATime();
  // While the payment is being recorded nobody leaves.
  const answerBackKey = () => isRecording || confirmStopPayment(closeScreen);
  useAndroidBack(answerBackKey);

  useEffect(() => () => UserStore.setIsBackgroundForNecessaryUtils(false), []);
  const leave = { text: '확인', onPress: () => closeScreen() };
  const endVisit = useRef((_hasResult: boolean) => {});
  const visit = () => {
    endVisit.current(false);
    endVisit.current = trackPaymentPageVisit(orders);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: a visit begins with the request
  useEffect(() => {
    if (!options) return;
    visit();
    const oids = orders.map(({ _id }) => _id!);
    BackendApis.requestNicepayKakaopay({ ...options, oids }).then((address) => {
      if (!isSignedOut()) return setPageAddress(String(address).startsWith('http') ? address : '');
      const [title, text] = signedOutAlert;
      alert(title, text, [leave]);
    });
    return () => endVisit.current(false);
  }, [options]);

  const log = (errorResult: unknown) =>
    BackendApis.registerUserErrorLog({
      errorType: `kakao pay ${pageAddress ? 'nicepay' : 'iamport'} single pay`,
      errorCause: 'server',
      errorResult,
    });

  const finish = (answer: PaymentResponse) => {
    // Whoever closes the application from now on would be told again, and so would all who reward the purchase.
    endVisit.current(true);
    // What a link has opened above this screen stays.
    return handleEndOrderPurchase({ ...navigation, pop: closeScreen }, answer, { pop: 3 }).catch(
      reportFailure,
    );
  };
  const tellUnknown = (ask: () => unknown) => {
    const [title, text, ...buttons] = createUnknownOutcomeAlert(() => run(ask), closeScreen);
    alert(title, text, buttons);
  };

  /** Tells the backend how it ended. Whether the order is paid is the backend's word alone. */
  const record = async (send: () => Promise<PaymentResponse>) => {
    // The shop would look for a guest's order. It hears of the payment by itself, and tells it to who signs in.
    const isTold = !isSignedOut();
    const answer = isTold ? await send() : undefined;
    if (OrderStore.isPaid(answer)) return finish(answer);
    log(answer);
    // Not before the result is kept: the application may close any moment. A refusal that says nothing of the payment
    // ends no visit: KakaoPay may have the money.
    if (isTold && (!answer || answer.data?.msg)) endVisit.current(true);
    if (!answer) return tellUnknown(askAgain);
    if (answer.data?.msg) return alert('카카오페이 결제 실패', answer.data.msg, [leave]);
    // The page of NicePay may still be there, and the buyer go on with it.
    alert(
      '카카오페이 결제 알림',
      failed,
      page.view ? [leave, { text: '다음에', style: 'cancel', onPress: visit }] : [leave],
    );
  };

  /** Whoever has looked at another application meanwhile knows the outcome already. */
  const askAgain = async () =>
    (await pagePayments.pending()).length ? record(OrderStore.recheckPagePayment) : closeScreen();

  /**
   * The page is gone, perhaps just after the buyer has paid in KakaoTalk. Opened anew where it was, it might pay once more,
   * or say that the payment has failed.
   */
  const endWithoutPage = async () => {
    const payment = toPendingPayment(orders);
    const outcome = isSignedOut() ? undefined : await fetchPaymentOutcome(payment);
    if (!outcome) return tellUnknown(endWithoutPage);
    if (outcome !== 'not done') return finish(applyPaymentOutcome(outcome, payment));
    // The visit ends with this screen. If KakaoPay takes the money after all, the buyer is told.
    alert('결제 화면이 닫혔어요', '아직 결제되지 않았어요. 다시 결제해주세요.', [leave]);
  };
  const loseThePage = () => run(endWithoutPage);

  const mayLoad = ({ url }: { url: string }) => {
    if (!isResult(url)) return !openExternalApp(url, page.view);
    run(() =>
      record(() => OrderStore.recordKakaoSinglePayResultFromNicepay(resultOf(url), orders)),
    );
    return false;
  };
  const callbackIamport = (result: GatewayResult) => {
    const { imp_uid: impUid, imp_success: impSuccess, merchant_uid: merchantUid } = result;
    if (impSuccess !== 'true') {
      log(result);
      return alert('카카오페이 결제 알림', failed, [leave]);
    }
    run(() =>
      record(() =>
        OrderStore.recordKakaoSinglePayResultFromImp(
          { impUid, impSuccess, merchantUid, amount: options?.amount },
          orders,
        ),
      ),
    );
  };

  return (
    <View style={styles.screen}>
      <BasicHeader border title="카카오페이" />
      <View style={styles.screen}>
        {pageAddress === undefined && <FullPageLoading />}
        {pageAddress && (
          <BridgedPage
            address={pageAddress}
            messages={{}}
            onBackKey={answerBackKey}
            onLost={loseThePage}
            onShouldStartLoadWithRequest={mayLoad}
            originWhitelist={['*']}
            page={page}
            sharedCookiesEnabled
          />
        )}
        {pageAddress === '' && options && (
          <PaymentGatewayPage
            onLost={loseThePage}
            onResult={callbackIamport}
            request={{ ...options, name: gatewayTitle(options.name) }}
            service="request_pay"
          />
        )}
      </View>
      {isRecording && <PaymentOverlay />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
