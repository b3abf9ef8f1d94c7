/*
 * Prints a delivery address, either in full with its delivery instructions or masked with a
 * checkbox for a group purchase. It keeps no state: the parent owns the checkbox value and gets
 * each change through `setCheckGroupPurchaseAddress`.
 */
import { StyleSheet, View } from 'react-native';
import type { AddressInfo } from '../net/records/UserInfo';
import { deliveryInstructionsOf } from '../text/deliveryInstructionsOf';
import { formatPhoneNumber } from '../text/formatPhoneNumber';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { SquareCheckbox } from '../ui/inputs/SquareCheckbox';
import { Badge } from '../ui/pictures/Badge';
import { BlackText } from '../ui/text/BlackText';

interface Props {
  /**
   * May be an empty object as well as missing. The check of `receivingMethod` rules out both.
   */
  item?: AddressInfo | Record<string, never>;
  /** Whether to mask the address, because it belongs to the leader of a group purchase. */
  isGroupPurchase?: boolean;
  /**
   * Used only for the masked address. While it is `false`, a pinging badge draws attention to the
   * checkbox.
   */
  checkGroupPurchaseAddress?: boolean;
  setCheckGroupPurchaseAddress?: (isChecked: boolean) => void;
}

export function DisplayAddress({
  item,
  isGroupPurchase = false,
  checkGroupPurchaseAddress = false,
  setCheckGroupPurchaseAddress,
}: Props) {
  // Without a receiving method nothing is shown, not even the checkbox of a group purchase.
  if (!item?.receivingMethod) return null;
  // The phone number falls back to an empty string, so that it can be sliced and formatted when
  // missing.
  const { recipient, recipientPhoneNumber: phone = '', postcode, postcodeAddress } = item;
  if (isGroupPurchase) {
    // The slices assume a phone number of 11 digits without hyphens: "01012345678" becomes
    // "010-****-5678". The postcode "06236" becomes "(062**)", and of "서울 강남구 테헤란로" only the first
    // six characters, "서울 강남구", remain. The asterisks are fixed text, so they don't reveal how
    // long the hidden part is.
    return (
      <View style={styles.address}>
        <BlackText
          lineHeight={20}
          text={`${recipient} ${phone.slice(0, 3)}-****-${phone.slice(7)}`}
        />
        <BlackText
          lineHeight={20}
          text={`(${postcode.slice(0, 3)}**) ${postcodeAddress.slice(0, 6)} *** ****,  ${item.detailAddress.slice(0, 3)}**`}
        />
        <BlackText
          fontWeight="bold"
          lineHeight={20}
          text="*모임구매 상품은 모임장이 설정한 배송지로 배송돼요"
        />
        <Touchable
          accessibilityRole="checkbox"
          aria-checked={checkGroupPurchaseAddress}
          onPress={() => setCheckGroupPurchaseAddress?.(!checkGroupPurchaseAddress)}
          style={styles.notice}
        >
          <View>
            <SquareCheckbox checked={checkGroupPurchaseAddress} />
            {!checkGroupPurchaseAddress && <Badge animation="ping" />}
          </View>
          <BlackText text="모임구매 안내를 확인했어요" />
        </Touchable>
      </View>
    );
  }
  // Each delivery instruction is also its own React key, so the texts must differ from each other.
  return (
    <View style={styles.address}>
      <BlackText lineHeight={20} text={`${recipient} ${formatPhoneNumber(phone)}`} />
      <BlackText
        lineHeight={20}
        text={`(${postcode}) ${postcodeAddress},  ${item.detailAddress}`}
      />
      {deliveryInstructionsOf(item).map((text) => (
        <BlackText
          color={ColorPalette.gray60}
          fontSize={13}
          key={text}
          lineHeight={18}
          text={text}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  address: { gap: 2, paddingHorizontal: 16, paddingBottom: 16 },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 8,
    minHeight: 44,
  },
});
