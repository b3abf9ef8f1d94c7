import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { PaymentMethodType } from '../net/records/UserInfo';
import { OrderStore } from '../stores/OrderStore';
import {
  hasKakaoPayOffer,
  isInKakaoPayPromotion,
  kakaoPayDiscount,
} from '../stores/order/kakaoPayPromotion';
import { UserStore } from '../stores/UserStore';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { gatewayOf } from './cardChoice';
import { MiniBanner } from './MiniBanner';
import { PaymentTitle } from './payment/PaymentTitle';
import { RegisteredCardList } from './RegisteredCardList';

function selectPaymentMethod(method: PaymentMethodType) {
  OrderStore.setPaymentMethodType(method);
  UserStore.setUserDefaultPaymentMethod(method);
}

/** The section of checkout for selecting a payment method. */
export const AddPayment = observer(
  ({ KakaoSupportPriceOpenStatus }: { KakaoSupportPriceOpenStatus: boolean }) => {
    const navigation = useAppNavigation();
    const { cardsInfo, representativeCardInfo } = UserStore.userInfo;
    const isKakaoPay = OrderStore.paymentMethodType === 'kakao-pay';
    const addCard = () =>
      navigation.navigate('AddPayCard', { origin: 'onlyBrumel', pgCompany: 'nice-pay' });

    return (
      <View>
        <PaymentTitle
          isSelected={!isKakaoPay}
          onPress={() => {
            selectPaymentMethod(gatewayOf(representativeCardInfo));
            if (!cardsInfo?.length) addCard();
          }}
          method="card"
        />
        <RegisteredCardList
          data={cardsInfo}
          isPayingByCard={!isKakaoPay}
          onPressPayment={addCard}
          representativeCardInfo={representativeCardInfo}
        />
        {(isKakaoPay || !representativeCardInfo) && (
          <PaymentTitle
            hasDiscount={kakaoPayDiscount(KakaoSupportPriceOpenStatus) > 0}
            isSelected={isKakaoPay}
            onPress={() => selectPaymentMethod('kakao-pay')}
            method="kakao-pay"
          />
        )}
        {isKakaoPay && KakaoSupportPriceOpenStatus && isInKakaoPayPromotion() && (
          <View style={styles.offer}>
            <BlackText lineHeight={20} text="5,000원 이상 결제시 추가 할인 혜택이 제공돼요." />
            <BlackText color={ColorPalette.gray60} fontSize={13} text="(6%, 최대 1,000원)" />
          </View>
        )}
        {!isKakaoPay && hasKakaoPayOffer(KakaoSupportPriceOpenStatus) && (
          <Touchable onPress={() => navigation.navigate('Payment')}>
            <MiniBanner alt="카카오페이 할인" imageSource="KakaoPayDiscount" />
            <ImageManager size={16} source="NextWhite" style={styles.arrow} />
          </Touchable>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  offer: { gap: 2, paddingHorizontal: 16, paddingBottom: 12 },
  arrow: { position: 'absolute', right: 16, top: 18 },
});
