import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import type { AddressInfo } from '../net/records/UserInfo';
import { alert } from '../platform/dialogs';
import { UserStore } from '../stores/UserStore';
import { BasicButton } from '../ui/buttons/BasicButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ListHeader } from '../ui/lists/ListHeader';
import { DisplayAddress } from './DisplayAddress';

type Address = AddressInfo | Record<string, never>;

const hasAddress = (address?: Address) => Object.keys(address ?? {}).length > 0;

function useAddressBook() {
  const navigation = useAppNavigation();
  return () => {
    if (!UserStore.userInfo.addressesInfo?.length)
      return navigation.navigate('AddShippingAddress', { origin: 'OrderMain' });
    navigation.navigate('ShippingAddress', { origin: 'OrderMain' });
  };
}

const AddButton = ({ onPress }: { onPress?: () => void }) => (
  <View style={{ paddingHorizontal: 16, paddingBottom: 16 }}>
    <BasicButton
      fontSize={16}
      fontWeight="bold"
      height={48}
      onPress={onPress}
      redText
      text="배송지 추가하기"
    />
  </View>
);

export const AddressSection = observer(() => {
  const { defaultAddressInfo } = UserStore.userInfo;
  return (
    <Touchable onPress={useAddressBook()}>
      <ListHeader
        border={false}
        larger
        more={hasAddress(defaultAddressInfo)}
        moreText="변경하기"
        moreTextRed
        title="배송지"
      />
      <DisplayAddress item={defaultAddressInfo} />
      {!hasAddress(defaultAddressInfo) && <AddButton />}
    </Touchable>
  );
});

const showGroupAddressNotice = () =>
  alert('모임구매 안내', '모임구매 상품은 모임장이 설정한 배송지로 배송돼요');

/**
 * Shows the delivery address of the group leader. Users without a default address also see a button to add one, because
 * checkout requires it.
 */
export const GroupAddressSection = observer(({ address }: { address?: Address }) => {
  const openAddressBook = useAddressBook();
  const [isChecked, setIsChecked] = useState(false);
  return (
    <Touchable accessibilityRole="none" activeOpacity={1} onPress={() => setIsChecked(!isChecked)}>
      <ListHeader
        border={false}
        larger
        more={hasAddress(address)}
        moreText="변경 불가"
        moreTextRed
        onPress={showGroupAddressNotice}
        showNextRed={false}
        title="모임구매 배송지"
      />
      <DisplayAddress
        checkGroupPurchaseAddress={isChecked}
        isGroupPurchase
        item={address}
        setCheckGroupPurchaseAddress={setIsChecked}
      />
      {!hasAddress(UserStore.userInfo.defaultAddressInfo) && (
        <AddButton onPress={openAddressBook} />
      )}
    </Touchable>
  );
});
