/*
 * Shows Payple's page in a web view, waits for its redirect to the result URL and then has the
 * backend register the card. A success selects Payple and opens the payment methods, while a
 * refusal shows an alert that closes the screen. If the response is bad or missing, the user's
 * stored cards are checked before anything is reported as failed. The address, the attempt counter
 * and the `hasResult` flag together make sure that one visit handles one result.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppConfig } from '../../config/AppConfig';
import { parseDynamicLink } from '../../links/parseDynamicLink';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { buildOrderTitle } from '../../stores/order/buildOrderTitle';
import { UserStore } from '../../stores/UserStore';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { BridgedPage } from '../../webview/BridgedPage';
import { openExternalApp } from '../../webview/gateway/openExternalApp';
import { useWebPage } from '../../webview/useWebPage';
import { recoverRegisteredCard, unknownRegistrationText } from './registerCard';

/** Payple's page redirects to this URL with the outcome. */
const registrationResultUrl = `${AppConfig.backendUrl}/empty?rst=`;

/**
 * Builds the address from the user and the cart. `buy_total` adds prices and shipping fees, with
 * missing amounts counted as 0: orders of 9000 + 0 and 4000 + 2500 give 15500. `getMonth()` starts
 * at 0, so January needs the + 1 to become 1.
 */
function cardRegistrationUrl() {
  const { userName, phoneNumber } = UserStore.userInfo;
  const cart = OrderStore.currentUserOrdersList;
  const now = new Date();
  const query = {
    buyer_name: userName,
    buyer_hp: phoneNumber,
    buy_goods: buildOrderTitle(cart),
    buy_total: cart.reduce(
      (sum, { totalPrice = 0, shippingFee = 0 }) => sum + totalPrice + shippingFee,
      0,
    ),
    pay_year: now.getFullYear(),
    pay_month: now.getMonth() + 1,
  };
  // Without the encoding, an `&` in an order title would end the value early and start a new
  // parameter.
  const queryParams = Object.entries(query).map(
    ([key, value]) => `${key}=${encodeURIComponent(value)}`,
  );
  return `${AppConfig.backendUrl}/users/paymethods/payple/preparation?${queryParams.join('&')}`;
}

/** Registers a card on Payple's own page. */
export function PaypleScreen() {
  const { origin } = useRouteParams('PaypleScreen');
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const page = useWebPage();
  // Passes the function itself, so React calls it for the first render only. The address then
  // stays the same if the cart or the user changes while the page is open.
  const [address] = useState(cardRegistrationUrl);
  // Serves as the `key` of the page. A higher number makes React discard the web view and mount a
  // new one with the same address.
  const [attempt, setAttempt] = useState(0);
  const [isRegistering, setIsRegistering] = useState(false);
  // A ref changes at once, whereas state would still have its old value if a second navigation
  // event arrived before the next render.
  const hasResult = useRef(false);

  const showFailure = (errorCause: 'payple' | 'server', errorResult: object) => {
    BackendApis.registerUserErrorLog({
      errorType: 'payple register card',
      errorCause,
      errorResult,
    });
    alert('결제수단 등록 실패', '결제수단 등록에 실패했어요.', [
      { text: '확인', onPress: () => closeScreen() },
    ]);
  };

  const handleNavigation = async ({ url }: { url: string }) => {
    // The web view reports all its navigations here, and may report the result URL more than once.
    // Without the flag, a repeated event would register the card again.
    if (hasResult.current || !url.startsWith(registrationResultUrl)) return;
    hasResult.current = true;
    setIsRegistering(true);
    const { rst, pid, cardNum, cardName } = parseDynamicLink(url) as Record<string, string>;
    // The other values are card data and must not be logged.
    if (rst !== 'success') return showFailure('payple', { rst });
    // Values that are absent from the URL are sent as empty strings.
    const response = await UserStore.registerPaypleBilling({
      pid: pid ?? '',
      cardNum: cardNum ?? '',
      cardName: cardName ?? '',
    });
    // A missing response also counts as "not 200". The stored cards are reloaded only in these
    // cases, and if the new card is among them, the code continues as after a success.
    if (response?.status !== 200 && !(await recoverRegisteredCard(cardNum ?? ''))) {
      // An error status is a definite answer and gets logged. Without a response the card may
      // still have been registered, so the user is told that the outcome is unknown.
      if (response) return showFailure('server', { status: response.status });
      return alert('', unknownRegistrationText, [{ text: '확인', onPress: () => closeScreen() }]);
    }
    // The user may have left during the requests. Navigating now would pull them back into the
    // payment, and the payment method would change unasked.
    if (!navigation.isFocused()) return;
    OrderStore.setPaymentMethodType('payple');
    navigation.navigate('Payment', { pgCompany: 'payple', origin });
  };

  return (
    <View style={styles.screen}>
      <BasicHeader border title="카드 등록" />
      {isRegistering ? (
        <View style={styles.screen}>
          <FullPageLoading />
        </View>
      ) : (
        <BridgedPage
          url={address}
          allowsInlineMediaPlayback={false}
          key={attempt}
          messages={{}}
          // Starts the registration again. This is safe, because a registration charges nothing.
          onLost={() => setAttempt(attempt + 1)}
          onNavigationStateChange={handleNavigation}
          onShouldStartLoadWithRequest={({ url }) => !openExternalApp(url, page.view)}
          originWhitelist={['*']}
          page={page}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
});
