/*
 * Lets the user choose between a stored card and KakaoPay, add or delete cards, and save the
 * choice as the default. The chosen method lives in `OrderStore`, and the cards and the default in
 * `UserStore`; as an observer, the screen renders again when they change. Selecting a card also
 * sets the payment method to that card's gateway, so that the two match. `origin` tells where the
 * user came from. It decides whether the default is applied at the start, whether a card is
 * required to confirm, and which screen comes next.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import type { CardInfo, PaymentMethodType, UserInfo } from '../../net/records/UserInfo';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { hasKakaoPayOffer, isInKakaoPayPromotion } from '../../stores/order/kakaoPayPromotion';
import { UserStore } from '../../stores/UserStore';
import { FullWidthButton } from '../../ui/buttons/FullWidthButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BottomBar } from '../../ui/screens/BottomBar';
import { BottomSpacer } from '../../ui/screens/BottomSpacer';
import { BlackText } from '../../ui/text/BlackText';
import { gatewayOf, selectCard } from '../cardChoice';
import { KakaoPayInfo } from '../KakaoPayInfo';
import { SaveAsDefaultCheckbox } from '../SaveAsDefaultCheckbox';
import { KakaoPayRecurringNoticeModal } from './KakaoPayRecurringNoticeModal';
import { PaymentTitle } from './PaymentTitle';
import { StoredCards } from './StoredCards';
import { useIsKakaoPayDiscountOpen } from './useIsKakaoPayDiscountOpen';

const kakaoPay: PaymentMethodType = 'kakao-pay';

/**
 * Picks the gateway for registering a card. Without a default method it is `nice-pay`, even if
 * cards exist. With stored cards, a new one follows the gateway of the first. KakaoPay as the
 * default can't register a card, so `gatewayOf` decides then, with `undefined` if there are no
 * cards. Otherwise the default itself is used: `payple` without cards stays `payple`.
 */
function gatewayForNewCard({ cardsInfo = [], defaultPaymentMethod }: UserInfo): PaymentMethodType {
  const defaultMethod = defaultPaymentMethod?.paymentMethodType;
  if (!defaultMethod) return 'nice-pay';
  return cardsInfo.length || defaultMethod === kakaoPay ? gatewayOf(cardsInfo[0]) : defaultMethod;
}

/**
 * Sets both stores together. A card with the method of another gateway would make the checkout use
 * the wrong one.
 */
function selectCardPayment(card: CardInfo) {
  selectCard(card);
  OrderStore.setPaymentMethodType(gatewayOf(card));
}

/**
 * The selected card must still be among the stored ones, so a card that has left the list doesn't
 * count. The first condition matters because a missing `bid` on both sides would compare as equal.
 */
const isCardReady = ({ cardsInfo = [], representativeCardInfo }: UserInfo) =>
  Boolean(representativeCardInfo?.bid) &&
  cardsInfo.some(({ bid }) => bid === representativeCardInfo?.bid);

/**
 * Deletes only from the handler of the delete button; cancelling has no handler and changes
 * nothing.
 */
const confirmDelete = ({ paymentMethodId }: CardInfo) =>
  alert('카드 삭제 안내', '등록된 카드를 삭제하시겠습니까?', [
    { text: '삭제하기', onPress: () => UserStore.deleteUserCard(paymentMethodId) },
    { text: '취소', style: 'cancel' },
  ]);

/** The screen for selecting a payment method and managing cards. */
export const Payment = observer(function Payment() {
  const { origin, isWempaKakaoPayOn } = useRouteParams('Payment');
  const navigation = useAppNavigation();
  const isPromotionOpen = useIsKakaoPayDiscountOpen();
  // Starts switched on, so confirming replaces the default unless the user clears the checkbox.
  const [isDefault, setIsDefault] = useState(true);
  const [showModal, setShowModal] = useState(false);
  const { userInfo } = UserStore;
  const { cardsInfo = [], representativeCardInfo, defaultPaymentMethod } = userInfo;
  const method = OrderStore.paymentMethodType;
  // Whatever isn't KakaoPay counts as a card payment, whichever gateway it names.
  const isCardPayment = method !== kakaoPay;
  const cardGateway = gatewayForNewCard(userInfo);
  const [firstEntry] = OrderStore.currentUserOrdersList;

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once, with the values at mount
  useEffect(() => {
    // Without the check of `origin`, the default payment method would replace the method that the user selected at
    // checkout.
    if (!origin || !defaultPaymentMethod) return;
    // A default that names a card gateway gives way to the gateway of the card that is
    // preselected, because that card may belong to a different one. KakaoPay, or a default without
    // any card, is applied unchanged.
    const defaultMethod = defaultPaymentMethod.paymentMethodType;
    const card = representativeCardInfo ?? cardsInfo[0];
    OrderStore.setPaymentMethodType(
      defaultMethod !== kakaoPay && card ? gatewayOf(card) : defaultMethod,
    );
  }, []);

  // A single card is selected right away, since there is nothing to choose. With several cards,
  // only the method changes: it follows the representative card if there is one, and the user
  // picks from the list. Without cards, the gateway for a new card is used, which keeps the card
  // section open for adding one.
  const selectCardMethod = () => {
    const [onlyCard, secondCard] = cardsInfo;
    if (onlyCard && !secondCard) return selectCardPayment(onlyCard);
    OrderStore.setPaymentMethodType(
      representativeCardInfo ? gatewayOf(representativeCardInfo) : cardGateway,
    );
  };
  // Payple has its own registration screen, while the other gateways share one and receive their
  // name as `pgCompany`. Both get `origin`.
  const addCard = () => {
    if (cardGateway === 'payple') navigation.navigate('PaypleScreen', { origin });
    else navigation.navigate('AddPayCard', { origin, pgCompany: cardGateway });
  };

  // An unknown or missing `origin` leads to the order screen, so only the two other entry points
  // need a case.
  const leaveScreen = () => {
    if (origin === 'myInfo') navigation.navigate('MainBMyInfoScreen');
    else if (origin === 'webpay') navigation.goBack();
    else navigation.navigate('OrderMain');
  };
  const handleConfirm = () => {
    // KakaoPay needs no stored card, so this can be true only for card payments.
    const isCardMissing = isCardPayment && !isCardReady(userInfo);
    // Only a checkout insists on a usable card. For example, with no stored cards and the card
    // method selected, `myInfo` skips this dialog, saves nothing below and returns to the user's
    // page. The checkout shows the dialog about registering a card and stays here.
    if (isCardMissing && origin !== 'myInfo' && origin !== 'webpay') {
      const [title, message] = cardsInfo.length
        ? ['결제 수단 안내', '결제하실 카드를 선택해주세요.']
        : ['등록된 카드가 없습니다.', '결제하실 카드를 등록해주세요.'];
      return alert(title!, message, [{ text: '확인', style: 'cancel' }]);
    }
    // A default without a usable card is never saved, even if the checkbox is on. The
    // representative card is uploaded only for card payments, because KakaoPay doesn't use it.
    if (isDefault && !isCardMissing) {
      if (isCardPayment) UserStore.uploadUserRepresentativeCardInfo();
      UserStore.setUserDefaultPaymentMethod(method);
    }
    leaveScreen();
  };

  return (
    <View style={styles.screen}>
      <BasicHeader border title="결제 수단" />
      <ScrollView>
        <View style={styles.row}>
          <PaymentTitle isSelected={isCardPayment} onPress={selectCardMethod} method="card" />
          {isCardPayment && representativeCardInfo?.paymentMethodId && (
            <Touchable onPress={() => confirmDelete(representativeCardInfo)} style={styles.aside}>
              <BlackText color={ColorPalette.gray60} text="카드 삭제" />
            </Touchable>
          )}
        </View>
        {isCardPayment && (
          <StoredCards
            cards={cardsInfo}
            selectedId={representativeCardInfo?.paymentMethodId}
            onAdd={addCard}
            onSelect={selectCardPayment}
          />
        )}
        {(origin !== 'webpay' || isWempaKakaoPayOn) && (
          <View style={styles.row}>
            <PaymentTitle
              hasDiscount={hasKakaoPayOffer(isPromotionOpen)}
              isSelected={!isCardPayment}
              onPress={() => OrderStore.setPaymentMethodType(kakaoPay)}
              method="kakao-pay"
            />
            <Touchable onPress={() => setShowModal(true)} style={styles.aside}>
              <BlackText color={ColorPalette.gray60} text="정기결제 안내" />
            </Touchable>
            <KakaoPayRecurringNoticeModal setShowModal={setShowModal} showModal={showModal} />
          </View>
        )}
        <SaveAsDefaultCheckbox
          isOn={isDefault}
          onChange={setIsDefault}
          text="현재 결제 수단을 기본 결제 수단으로 설정"
        />
        {isPromotionOpen &&
          firstEntry?.itemInfo.characteristicItem?.dealType === 'familyDeal' &&
          !isCardPayment &&
          isInKakaoPayPromotion() && <KakaoPayInfo />}
        <BottomSpacer />
      </ScrollView>
      <BottomBar>
        <View style={styles.bar}>
          <FullWidthButton bold fontSize={18} height={52} onPress={handleConfirm} red text="확인" />
        </View>
      </BottomBar>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  row: { flexDirection: 'row', alignItems: 'center' },
  aside: { minHeight: 44, justifyContent: 'center', paddingRight: 16 },
  bar: { paddingVertical: 8, borderTopWidth: 1, borderTopColor: ColorPalette.line },
});
