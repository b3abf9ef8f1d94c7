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
import { applyPaymentOutcome } from '../../stores/order/applyPaymentOutcome';
import { fetchPaymentOutcome, toPendingPayment } from '../../stores/order/fetchPaymentOutcome';
import { type PaymentResponse, withoutCardData } from '../../stores/order/paymentResponse';
import { beginPaymentPageVisit } from '../../stores/order/pendingPaymentPageVisits';
import { UserStore } from '../../stores/UserStore';
import { safeDecodeURIComponent } from '../../text/safeDecodeURIComponent';
import { ColorPalette } from '../../ui/ColorPalette';
import { useAndroidBack } from '../../ui/hooks/useAndroidBack';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { BridgedPage } from '../../webview/BridgedPage';
import { openExternalApp } from '../../webview/gateway/openExternalApp';
import { type GatewayResult, PaymentGatewayPage } from '../../webview/gateway/PaymentGatewayPage';
import { useWebPage } from '../../webview/useWebPage';
import { createUnknownOutcomeAlert, isSignedOut, signedOutAlert } from '../outcomes';
import { confirmStopPayment } from './confirmStopPayment';
import { PaymentOverlay } from './PaymentOverlay';
import { sanitizeGatewayTitle } from './sanitizeGatewayTitle';

const failureText = '카카오페이 결제에 실패했습니다. 잠시 후 다시 시도해주세요.';

const isResult = (address: string) =>
  /^https?:/.test(address) && address.includes('payment/result');

const parseResult = (address: string) =>
  Object.fromEntries(
    Object.entries(parseDynamicLink(address) ?? {}).map(([key, value]) => [
      key,
      safeDecodeURIComponent(String(value)),
    ]),
  );

/** Background checks wait during this request. Otherwise, they could close this screen or show the same result. */
function markInProgress(request: Promise<PaymentResponse>) {
  OrderStore.setIsPaymentInProgress(true);
  return request.finally(() => OrderStore.setIsPaymentInProgress(false));
}

/** Pays the cart with a one-time KakaoPay payment. Uses NicePay's page if available, otherwise Iamport's page. */
export function KakaoPayScreen() {
  const { options, orders = [] } = useRouteParams('KakaoPayScreen');
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const page = useWebPage();
  /** `undefined` while loading, '' if NicePay's page isn't available. */
  const [pageAddress, setPageAddress] = useState<string>();
  const [isRecording, run] = useOneAtATime();
  // The user can't leave while the result is sent to the backend.
  const handleBackKey = () => isRecording || confirmStopPayment(closeScreen);
  useAndroidBack(handleBackKey);

  useEffect(() => () => UserStore.setIsBackgroundForNecessaryUtils(false), []);
  const leaveButton = { text: '확인', onPress: () => closeScreen() };
  const endVisit = useRef((_hasResult: boolean) => {});
  const startVisit = () => {
    endVisit.current(false);
    endVisit.current = beginPaymentPageVisit(orders);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each payment request
  useEffect(() => {
    if (!options) return;
    startVisit();
    const oids = orders.map(({ _id }) => _id!);
    BackendApis.requestNicepayKakaopay({ ...options, oids }).then((address) => {
      if (!isSignedOut()) return setPageAddress(String(address).startsWith('http') ? address : '');
      const [title, text] = signedOutAlert;
      alert(title, text, [leaveButton]);
    });
    return () => endVisit.current(false);
  }, [options]);

  const logError = (errorResult: unknown) =>
    BackendApis.registerUserErrorLog({
      errorType: `kakao pay ${pageAddress ? 'nicepay' : 'iamport'} single pay`,
      errorCause: 'server',
      errorResult,
    });

  const finish = (response: PaymentResponse) => {
    // Marks the payment as handled, so that the app doesn't check it again after a restart.
    endVisit.current(true);
    // `closeScreen` keeps screens that a deep link has pushed on top.
    return handleEndOrderPurchase({ ...navigation, pop: closeScreen }, response, { pop: 3 }).catch(
      reportFailure,
    );
  };
  const showUnknownOutcome = (recheck: () => unknown) => {
    const [title, text, ...buttons] = createUnknownOutcomeAlert(() => run(recheck), closeScreen);
    alert(title, text, buttons);
  };

  /**
   * Sends the result of the payment page to the backend. Only the backend's response tells whether the order is paid.
   */
  const record = async (sendResult: () => Promise<PaymentResponse>) => {
    // Sends nothing if the session has ended, because the backend can't find the order then. The user learns the
    // outcome after the next sign-in.
    const canReport = !isSignedOut();
    const response = canReport ? await markInProgress(sendResult()) : undefined;
    if (OrderStore.isPaid(response)) return finish(response);
    logError(withoutCardData(response));
    // A payment that failed without a message may still succeed, so the app keeps checking it.
    if (canReport && (!response || response.data?.msg)) endVisit.current(true);
    if (!response) return showUnknownOutcome(recheckPayment);
    if (response.data?.msg) return alert('카카오페이 결제 실패', response.data.msg, [leaveButton]);
    // If NicePay's page is still open, the user can continue there.
    alert(
      '카카오페이 결제 알림',
      failureText,
      page.view
        ? [leaveButton, { text: '다음에', style: 'cancel', onPress: startVisit }]
        : [leaveButton],
    );
  };

  const recheckPayment = () => record(OrderStore.resubmitPagePayment);

  /** Fetches the payment's outcome instead of reloading the page, which might charge the user again. */
  const resolveWithoutPage = async () => {
    const payment = toPendingPayment(orders);
    const fetchResponse = async () =>
      applyPaymentOutcome(await fetchPaymentOutcome(payment), payment);
    const response = isSignedOut() ? undefined : await markInProgress(fetchResponse());
    if (!response) return showUnknownOutcome(resolveWithoutPage);
    if (OrderStore.isPaid(response)) return finish(response);
    // If KakaoPay charges the user later, the app will show another dialog.
    alert('결제 화면이 닫혔어요', '아직 결제되지 않았어요. 다시 결제해주세요.', [leaveButton]);
  };
  const handlePageLost = () => run(resolveWithoutPage);

  const shouldLoad = ({ url }: { url: string }) => {
    if (!isResult(url)) return !openExternalApp(url, page.view);
    run(() =>
      record(() => OrderStore.recordKakaoSinglePayResultFromNicepay(parseResult(url), orders)),
    );
    return false;
  };
  const callbackIamport = (result: GatewayResult) => {
    const { imp_uid: impUid, imp_success: impSuccess, merchant_uid: merchantUid } = result;
    if (impSuccess !== 'true') {
      logError(result);
      return alert('카카오페이 결제 알림', failureText, [leaveButton]);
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
            url={pageAddress}
            messages={{}}
            onBackKey={handleBackKey}
            onLost={handlePageLost}
            onShouldStartLoadWithRequest={shouldLoad}
            originWhitelist={['*']}
            page={page}
            sharedCookiesEnabled
          />
        )}
        {pageAddress === '' && options && (
          <PaymentGatewayPage
            onLost={handlePageLost}
            onResult={callbackIamport}
            request={{ ...options, name: sanitizeGatewayTitle(options.name) }}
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
