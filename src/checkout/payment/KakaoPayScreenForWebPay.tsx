/*
 * Charges an order from another service's web page through Iamport's gateway, then waits until the
 * backend reports what became of it. The outer screen admits only known service types and passes
 * the order to `WebPayment`. The gateway's result reaches `callbackIamport`, which either shows a
 * failure or polls the purchase log and picks a dialog by the outcome. While it polls,
 * `isProcessing` shows the progress modal and blocks the back key. Leaving the screen aborts the
 * polling through a shared `AbortController`.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import type { WebOrder } from '../../navigation/WebOrder';
import { BackendApis } from '../../net/BackendApis';
import { alert, type DialogButton } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { useAndroidBack } from '../../ui/hooks/useAndroidBack';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { BlackText } from '../../ui/text/BlackText';
import { type GatewayResult, PaymentGatewayPage } from '../../webview/gateway/PaymentGatewayPage';
import { confirmStopPayment } from './confirmStopPayment';
import { getToonKakaoPayPurchaseLogWithRetry } from './getToonKakaoPayPurchaseLogWithRetry';
import { PaymentProcessingModal } from './PaymentProcessingModal';
import { sanitizeGatewayTitle } from './sanitizeGatewayTitle';

/**
 * Typed as `unknown[]` so that `includes` accepts whatever service type the route delivers.
 */
const services: unknown[] = ['wempa'];
/**
 * Used where the outcome is unknown, after a timeout or a lost page, when a second attempt could
 * charge the user twice.
 */
const maybePaidText = '이미 결제되었을 수 있으니, 다시 결제하지 말고 잠시 후 확인해주세요.';

/**
 * `merchant_uid` is the same order id that `callbackIamport` later uses for polling. The title is
 * reduced for the gateway: `[다음 화] 아침 <1>` becomes `다음화아침1`.
 */
function createRequest({ noticeUrl, orderId, name = '', amount, itemId, serviceType }: WebOrder) {
  const { _id: userId, userName, phoneNumber } = UserStore.userInfo;
  return {
    notice_url: noticeUrl,
    pg: 'kakaopay',
    merchant_uid: orderId,
    name: sanitizeGatewayTitle(name),
    amount,
    buyer_name: userName,
    buyer_tel: phoneNumber,
    buyer_email: '',
    custom_data: { userId, orderId, itemId, serviceType },
    app_scheme: 'zumivo',
    pay_method: 'card',
    escrow: false,
  };
}

function WebPayment({ order }: { order: WebOrder }) {
  const close = useCloseScreen();
  const [isProcessing, setIsProcessing] = useState(false);
  const abortController = useRef<AbortController>(null);
  // Returns `true` during processing, so that the key press counts as handled and the dialog for
  // stopping is skipped.
  useAndroidBack(() => isProcessing || confirmStopPayment(close));
  useEffect(() => {
    // Created in the effect and not once per component, because an aborted controller can't be
    // used again if the effect runs a second time.
    abortController.current = new AbortController();
    return () => {
      abortController.current?.abort();
      UserStore.setIsBackgroundForNecessaryUtils(false);
    };
  }, []);

  const confirmButton = { text: '확인', onPress: () => close() };
  // The confirm button closes the screen. Extra buttons follow it, such as one without a handler
  // that only dismisses the dialog and leaves the user on this screen.
  const showFailure = (errorResult: unknown, ...extraButtons: DialogButton[]) => {
    BackendApis.registerUserErrorLog({
      errorType: 'kakao pay iamport single pay',
      errorCause: 'server',
      errorResult,
    });
    alert('카카오페이 결제 알림', '카카오페이 결제에 실패했습니다. 잠시 후 다시 시도해주세요.', [
      confirmButton,
      ...extraButtons,
    ]);
  };

  const callbackIamport = async (result: GatewayResult) => {
    const { imp_uid: impUid, imp_success } = result;
    // The gateway sends strings, so a mere truthiness check would take `'false'` for a success.
    // Without `imp_uid` there is nothing to ask the backend about, so that counts as a failure
    // too.
    if (imp_success !== 'true' || !impUid) return showFailure(result);
    // KakaoPay has charged the user, so the back key must not offer to stop the payment.
    setIsProcessing(true);
    const purchaseResult = await getToonKakaoPayPurchaseLogWithRetry({
      impUid,
      orderId: order.orderId ?? '',
      signal: abortController.current!.signal,
    });
    // `isProcessing` stays set here, so the back key still doesn't offer to stop a payment that
    // may have succeeded.
    if (purchaseResult?.outcome === 'too late') {
      alert('결제 시간 초과', `결제 처리 시간이 너무 오래 걸리고 있습니다. ${maybePaidText}`, [
        confirmButton,
      ]);
    } else if (purchaseResult) {
      // Hides the progress modal before the final dialog. If the user has left during polling,
      // neither branch runs and no dialog appears.
      setIsProcessing(false);
      if (purchaseResult.outcome === 'paid')
        alert('결제 완료', '결제가 완료되었습니다.', [confirmButton]);
      else showFailure(purchaseResult.response, { text: '다음에', style: 'cancel' });
    }
  };

  if (!AppConfig.impCode) {
    return (
      <View style={styles.center}>
        <BlackText text="Loading..." />
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      <BasicHeader title="카카오페이" />
      <PaymentGatewayPage
        // Warns that the user may have paid. Without the gateway's `imp_uid`, the app can't fetch the outcome.
        onLost={() => alert('결제 화면이 닫혔어요', maybePaidText, [confirmButton])}
        onResult={callbackIamport}
        request={createRequest(order)}
        service="request_pay"
      />
      <PaymentProcessingModal visible={isProcessing} />
    </View>
  );
}

/** Pays for an order that the user placed on the web page of another service. */
export function KakaoPayScreenForWebPay() {
  const { params: order } = useRouteParams('KakaoPayScreenForWebPay');
  // Checked outside `WebPayment`, so its hooks, gateway request and back key handler exist only
  // for an accepted order.
  if (order && services.includes(order.serviceType)) return <WebPayment order={order} />;
  return (
    <View style={styles.screen}>
      <BasicHeader title="카카오페이" />
      <ScreenMessage
        text={JSON.stringify(order)}
        title="확인되지 않은 서비스입니다. 관리자에게 문의해 주세요."
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  center: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
