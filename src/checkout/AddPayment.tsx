import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { PaymentMethodType } from '../net/records/UserInfo';
import { OrderStore } from '../stores/OrderStore';
import { isInKakaoPayPromotion, kakaoPayDiscount } from '../stores/order/kakaoPayPromotion';
import { UserStore } from '../stores/UserStore';
import { BlackText } from '../ui/BlackText';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/ImageManager';
import { SquareCheckbox } from '../ui/SquareCheckbox';
import { Touchable } from '../ui/Touchable';
import { gatewayOf } from './cardChoice';
import { MiniBanner } from './MiniBanner';
import { RegisteredCardList } from './RegisteredCardList';

interface MethodProps {
  isChosen: boolean;
  onPress: () => void;
  logo: string;
  logoWidth: number;
  name: string;
  children?: ReactNode;
}

const Method = ({ isChosen, onPress, logo, logoWidth, name, children }: MethodProps) => (
  <Touchable
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onPress}
    style={styles.method}
  >
    <SquareCheckbox checked={isChosen} />
    <ImageManager size={24} source={logo} style={[styles.logo, { width: logoWidth }]} />
    <BlackText fontSize={16} fontWeight="bold" text={name} />
    {children}
  </Touchable>
);

function pay(method: PaymentMethodType) {
  OrderStore.setPaymentMethodType(method);
  UserStore.setUserDefaultPaymentMethod(method);
}

/** The ways to pay: by a registered card or with KakaoPay. */
export const AddPayment = observer(
  ({ KakaoSupportPriceOpenStatus }: { KakaoSupportPriceOpenStatus: boolean }) => {
    const navigation = useAppNavigation();
    const { cardsInfo, representativeCardInfo } = UserStore.userInfo;
    const isKakaoPay = OrderStore.paymentMethodType === 'kakao-pay';
    const isOffered = KakaoSupportPriceOpenStatus && isInKakaoPayPromotion();
    const addCard = () =>
      navigation.navigate('AddPayCard', { origin: 'onlyBrumel', pgCompany: 'nice-pay' });

    return (
      <View>
        <Method
          isChosen={!isKakaoPay}
          logo="LogoApp"
          logoWidth={24}
          name="브루멜"
          onPress={() => {
            pay(gatewayOf(representativeCardInfo));
            if (!cardsInfo?.length) addCard();
          }}
        />
        <RegisteredCardList
          data={cardsInfo}
          isPayingByCard={!isKakaoPay}
          onPressPayment={addCard}
          representativeCardInfo={representativeCardInfo}
        />
        {(isKakaoPay || !representativeCardInfo) && (
          <Method
            isChosen={isKakaoPay}
            logo="KakaoPay"
            logoWidth={54}
            name="카카오페이"
            onPress={() => pay('kakao-pay')}
          >
            {kakaoPayDiscount(KakaoSupportPriceOpenStatus) > 0 && (
              <ImageManager alt="6% 할인" source="SixPercentDiscount" style={styles.badge} />
            )}
          </Method>
        )}
        {isOffered &&
          (isKakaoPay ? (
            <View style={styles.offer}>
              <BlackText lineHeight={20} text="5,000원 이상 결제시 추가 할인 혜택이 제공돼요." />
              <BlackText color={ColorPalette.gray60} fontSize={13} text="(6%, 최대 1,000원)" />
            </View>
          ) : (
            <Touchable onPress={() => navigation.navigate('Payment')}>
              <MiniBanner alt="카카오페이 할인" imageSource="KakaoPayDiscount" />
              <ImageManager size={16} source="NextWhite" style={styles.arrow} />
            </Touchable>
          ))}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  method: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 16,
  },
  logo: { borderRadius: 6 },
  badge: { width: 60, height: 20 },
  offer: { gap: 2, paddingHorizontal: 16, paddingBottom: 12 },
  arrow: { position: 'absolute', right: 16, top: 18 },
});
