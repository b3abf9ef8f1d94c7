import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { useCloseScreen } from '../navigation/useCloseScreen';
import { reportFailure } from '../platform/crashReporter';
import { afterDialogs } from '../platform/dialogQueue';
import { alert } from '../platform/dialogs';
import { getABV3TestGroup } from '../stores/experiments/getABV3TestGroup';
import { OrderStore } from '../stores/OrderStore';
import { getAmountToPay } from '../stores/order/getAmountToPay';
import { kakaoPayDiscount } from '../stores/order/kakaoPayPromotion';
import { leaveOrderBreadcrumb } from '../stores/order/leaveOrderBreadcrumb';
import { UserStore } from '../stores/UserStore';
import { showFailureToast } from '../stores/user/toast';
import { withCommas } from '../text/withCommas';
import { won } from '../text/won';
import { FullWidthButton } from '../ui/buttons/FullWidthButton';
import { ColorPalette } from '../ui/ColorPalette';
import { useAndroidBack } from '../ui/hooks/useAndroidBack';
import { useDebounce } from '../ui/hooks/useDebounce';
import { useZumivoWindowDimensions } from '../ui/hooks/useZumivoWindowDimensions';
import { BottomBar } from '../ui/screens/BottomBar';
import { buy, createCheckoutSnapshot } from './buy';
import { createUnknownPaymentAlert } from './outcomes';
import type { PurchaseFlow, PurchaseStep } from './PurchaseFlow';
import { rejectInvalidOrder } from './rejectInvalidOrder';
import { SlideToConfirmButton } from './SlideToConfirmButton';

interface Props {
  setIsLoading: (isLoading: boolean) => void;
  KakaoSupportPriceOpenStatus: boolean;
}

function useRegisteredCart(setIsLoading: Props['setIsLoading']) {
  const isFocused = useIsFocused();
  const closeScreen = useCloseScreen();
  const { length } = OrderStore.currentUserOrdersList;

  useEffect(OrderStore.updateCurrentPlatformSupportPrice, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: new callbacks must not register the cart again
  useEffect(() => {
    if (!isFocused || !length) return;
    const register = async () => {
      setIsLoading(true);
      OrderStore.setKakaoPaySubscriptionRequirementParams({
        kakaoPayPgToken: '',
        kakaoSinglePayAppScheme: '',
        kakaoSinglePayRedirectUri: '',
      });
      try {
        await OrderStore.registerOrders();
      } catch (error) {
        const cartItem = OrderStore.currentUserOrdersList[OrderStore.currentItemIndex];
        leaveOrderBreadcrumb('BottomPlaceOrderBar', cartItem);
        reportFailure(error);
        showFailureToast();
        closeScreen();
      }
      setIsLoading(false);
    };
    register();
  }, [isFocused, length]);
}

export const BottomPlaceOrderBar = observer(
  ({ setIsLoading, KakaoSupportPriceOpenStatus }: Props) => {
    const navigation = useAppNavigation();
    const closeScreen = useCloseScreen();
    const { width } = useZumivoWindowDimensions();
    const debounce = useDebounce();
    const [startedAt] = useState(() => new Date());
    const hasConfirmedPhone = useRef(false);
    useRegisteredCart(setIsLoading);
    useAndroidBack(() => {
      if (!OrderStore.isPaymentInProgress) navigation.goBack();
      return true;
    });

    const cart = OrderStore.currentUserOrdersList;
    const discount = kakaoPayDiscount(KakaoSupportPriceOpenStatus);
    // Reads the store, because `cart` may be outdated when this function is called.
    const getCurrentAmount = () =>
      getAmountToPay(OrderStore.currentUserOrdersList) -
      kakaoPayDiscount(KakaoSupportPriceOpenStatus);
    const amount = getCurrentAmount();
    const snapshot = createCheckoutSnapshot(amount);
    const latestGetAmount = useRef(getCurrentAmount);
    latestGetAmount.current = getCurrentAmount;

    const createPurchaseStep = (paymentStep?: PurchaseStep) =>
      buy(snapshot, () => latestGetAmount.current(), paymentStep);
    const runStep = async (step: PurchaseStep): Promise<void> => {
      setIsLoading(true);
      const nextSteps: PurchaseStep[] = [];
      const purchase: PurchaseFlow = {
        navigation,
        closeScreen,
        setIsLoading,
        startedAt,
        discount,
        hasConfirmedPhone,
        continueWith: (next) => nextSteps.push(next),
        restartWith: (paymentStep) => nextSteps.push(createPurchaseStep(paymentStep)),
      };
      const purchaseAlert = await step(purchase).catch((error) => {
        reportFailure(error);
        return createUnknownPaymentAlert(purchase);
      });
      if (!purchaseAlert) return;
      setIsLoading(false);
      const [title, text, ...buttons] = purchaseAlert;
      alert(title, text, buttons);
      await afterDialogs();
      for (const next of nextSteps) await runStep(next);
    };
    const startPurchase = async (step: PurchaseStep) => {
      if (OrderStore.isPaymentInProgress) return;
      // Deep links wait while `isPaymentInProgress` is true, because they could replace the cart.
      OrderStore.setIsPaymentInProgress(true);
      await runStep(step);
      OrderStore.setIsPaymentInProgress(false);
    };
    const onPressFullWidthButton = () => {
      // Doesn't pay if the user has opened another screen during the debounce.
      if (navigation.isFocused()) startPurchase(createPurchaseStep());
    };
    const onConfirm = () => rejectInvalidOrder(cart[0]) || debounce(onPressFullWidthButton, 500);

    if (!cart.length) return null;
    const points = cart[0]?.itemInfo.isCashbackItem
      ? ` (${withCommas(OrderStore.currentItemPlatformSupportPrice)}P 환급)`
      : '';
    const text = `${won(amount)} 결제하기${points}`;
    const { defaultAddressInfo, representativeCardInfo } = UserStore.userInfo;
    const isReady =
      defaultAddressInfo?.addressId &&
      OrderStore.paymentMethodType !== 'kakao-pay' &&
      representativeCardInfo?.bid;
    const hasSlideButton =
      isReady && getABV3TestGroup({ testName: 'pdpOptionSelectFooter0227' }) === 'c';
    return (
      <BottomBar>
        <View style={styles.bar}>
          {hasSlideButton ? (
            <SlideToConfirmButton
              accessibilityLabel="결제하기 버튼"
              onConfirm={onConfirm}
              text={text}
              width={width}
            />
          ) : (
            <FullWidthButton
              accessibilityLabel="결제하기 버튼"
              bold
              fontSize={18}
              height={52}
              onPress={onConfirm}
              red
              text={text}
            />
          )}
        </View>
      </BottomBar>
    );
  },
);

const styles = StyleSheet.create({
  bar: {
    justifyContent: 'center',
    minHeight: 68,
    borderTopWidth: 0.5,
    borderTopColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
});
