import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { OrderStore } from '../stores/OrderStore';
import { ColorPalette } from '../ui/ColorPalette';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { WhiteText } from '../ui/text/WhiteText';

/**
 * Asks the user to check the phone number of the address, because gifticons (mobile vouchers) are sent to this number.
 */
export const GrovioPhoneNumberCheckMent = observer(() => {
  const isGifticon = OrderStore.currentUserOrdersList.some(
    ({ itemInfo: { characteristicItem } }) =>
      characteristicItem?.isGrovioItem && characteristicItem.gifticon,
  );
  if (!isGifticon) return null;
  return (
    <View style={[styles.notice, styles.phone]}>
      <Heading text="전화번호 확인 요청 안내" />
      {[
        '아래 배송지 정보에 입력된 전화번호로 기프티콘 문자를 발송해드려요.',
        '전화번호를 잘못 기입하실 경우 재전송해드리지 않고 있으니, 등록된 전화번호가 맞는지 꼭 확인해주세요.',
      ].map((text) => (
        <BlackText fontSize={16} key={text} lineHeight={22} text={text} />
      ))}
    </View>
  );
});

export const ViralItemInfo = () => (
  <View style={[styles.notice, styles.viral]}>
    <WhiteText fontSize={15} fontWeight="bold" text="990원 딜 상품입니다" />
    <WhiteText
      fontSize={15}
      lineHeight={20}
      text="구매 이력이 없는 친구와 팀구매를 성사해야해요!"
    />
  </View>
);

const styles = StyleSheet.create({
  notice: { gap: 8, padding: 16 },
  phone: { borderBottomWidth: 8, borderBottomColor: ColorPalette.ground },
  viral: { gap: 4, backgroundColor: '#13294C' },
});
