/*
 * Shows one saved address as a radio button with a delete button on top. Pressing the row stores
 * the whole address as `defaultAddressInfo` in `UserStore`, and each row derives its checked state
 * from that same field, so selecting one row unchecks the previous one without any local state.
 */
import { computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import type { AddressInfo } from '../../net/records/UserInfo';
import { UserStore } from '../../stores/UserStore';
import { deliveryInstructionsOf } from '../../text/deliveryInstructionsOf';
import { formatPhoneNumber } from '../../text/formatPhoneNumber';
import { CloseButton } from '../../ui/buttons/CloseButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { RoundCheckbox } from '../../ui/inputs/RoundCheckbox';
import { BlackText } from '../../ui/text/BlackText';

export const ShippingAddressComponent = observer(function ShippingAddressComponent({
  addressInfo,
}: {
  addressInfo: AddressInfo;
}) {
  // `addressId` is the row's identity: it decides the selection and names the address to delete.
  const { addressId, recipient, recipientPhoneNumber, postcode, postcodeAddress, detailAddress } =
    addressInfo;
  // `computed` avoids re-rendering every address when the selection changes.
  const isSelected = computed(
    () => UserStore.userInfo.defaultAddressInfo?.addressId === addressId,
  ).get();
  // The number of lines varies with the delivery instructions. Two lines may have the same text,
  // so the position serves as the key.
  const lines = [
    `(${postcode}) ${postcodeAddress}`,
    detailAddress,
    ...deliveryInstructionsOf(addressInfo),
  ];
  // The delete button is a sibling of the touchable row, not its child, so it is a separate
  // control with its own label. The label leaves out empty parts, such as a missing
  // `detailAddress`.
  return (
    <View style={styles.row}>
      <Touchable
        accessibilityRole="radio"
        aria-checked={isSelected}
        onPress={() => UserStore.setUserDefaultAddressInfo(addressInfo)}
        style={styles.address}
      >
        <View style={styles.person}>
          <RoundCheckbox checked={isSelected} size={20} />
          <View style={styles.names}>
            <BlackText fontSize={16} fontWeight="bold" text={recipient} />
            <BlackText fontSize={16} text={formatPhoneNumber(recipientPhoneNumber)} />
          </View>
        </View>
        {lines.map((line, position) => (
          <BlackText color={ColorPalette.gray60} key={position} lineHeight={20} text={line} />
        ))}
      </Touchable>
      <CloseButton
        accessibilityLabel={[recipient, postcodeAddress, detailAddress, '배송지 삭제']
          .filter(Boolean)
          .join(', ')}
        onPress={() => UserStore.deleteUserAddress(addressId)}
        size={16}
        source="Delete"
        style={styles.delete}
      />
    </View>
  );
});

/**
 * `paddingRight: 48` keeps long lines clear of the delete button, which is positioned absolutely
 * in the corner.
 */
const styles = StyleSheet.create({
  row: { backgroundColor: ColorPalette.white },
  address: { gap: 4, paddingVertical: 16, paddingLeft: 16, paddingRight: 48 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 4 },
  names: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: 8 },
  delete: { position: 'absolute', top: 4, right: 4 },
});
