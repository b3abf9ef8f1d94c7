/*
 * Takes an address from the route parameters, lets the user add delivery instructions, saves the
 * whole through `saveAddress` and then goes to the 'ShippingAddress' screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../../auth/FormLayout';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { FullWidthButton } from '../../ui/buttons/FullWidthButton';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { type AddressForm, emptyAddressForm, saveAddress } from './AddressForm';
import { DeliveryInstructionFields } from './DeliveryInstructionFields';

/** A separate page for delivery instructions. The address form doesn't open it. */
export function AddShippingAddressTwo() {
  const { addressInfo, origin } = useRouteParams('AddShippingAddressTwo');
  const navigation = useAppNavigation();
  const [isBusy, run] = useOneAtATime();
  // The parameters are used only for the first render; missing parts become ''. `hasCode: true`
  // preselects the access code, so `saveAddress` refuses the form until the user enters a code or
  // chooses '없음'.
  const [form, setForm] = useState<AddressForm>({
    ...emptyAddressForm,
    recipient: addressInfo?.recipient ?? '',
    recipientPhoneNumber: addressInfo?.recipientPhoneNumber ?? '',
    postcode: addressInfo?.postcode ?? '',
    postcodeAddress: addressInfo?.postcodeAddress ?? '',
    detailAddress: addressInfo?.detailAddress ?? '',
    hasCode: true,
  });
  const submit = async () => {
    // The request takes time, and the user may have left meanwhile. The address is then saved, but
    // the screen they are on now isn't replaced. After a failure, the form stays open for another
    // try.
    if ((await saveAddress(form)) && navigation.isFocused())
      navigation.navigate('ShippingAddress', { origin });
  };
  return (
    <FormLayout isBusy={isBusy} header={<BasicHeader border title="새 배송지 추가하기(2/2)" />}>
      <View style={styles.fields}>
        <DeliveryInstructionFields
          form={form}
          onChange={(changes) => setForm({ ...form, ...changes })}
        />
      </View>
      <FullWidthButton
        bold
        fontSize={18}
        height={52}
        onPress={() => run(submit)}
        red
        text="배송지 추가하기"
      />
    </FormLayout>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 20, paddingHorizontal: 16, paddingVertical: 24 },
});
