/*
 * Renders the address book as a radio list over `UserStore.userInfo` and serves several entry
 * points with one confirm button, told apart by the route parameter `origin`. The rows write the
 * selection to the store themselves, so the screen reads it back from `defaultAddressInfo` when
 * the user confirms. Confirming then closes the screen or, for an existing order, compares
 * shipping fees before it sends the new address. The confirmation runs through `useOneAtATime`,
 * whose busy flag puts the loading overlay over the page.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { useRouteParams } from '../../navigation/useRouteParams';
import type { AddressInfo } from '../../net/records/UserInfo';
import { timeouts } from '../../net/timeouts';
import { alert } from '../../platform/dialogs';
import { safeTimeOut } from '../../platform/safeTimeOut';
import { OrderStore } from '../../stores/OrderStore';
import { getUserRemoteAreaFee } from '../../stores/order/getUserRemoteAreaFee';
import { MY_ORDER_FILTER_STATUS } from '../../stores/order/myOrderFilters';
import { UserStore } from '../../stores/UserStore';
import { FullWidthButton } from '../../ui/buttons/FullWidthButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { NonRecyclingList } from '../../ui/lists/NonRecyclingList';
import { showOutcomeUnknown } from '../../ui/modals/showOutcomeUnknown';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BottomBar } from '../../ui/screens/BottomBar';
import { BottomSpacer } from '../../ui/screens/BottomSpacer';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { MY_INFO_SCREENS } from '../MY_INFO_SCREENS';
import { SaveAsDefaultCheckbox } from '../SaveAsDefaultCheckbox';
import { ShippingAddressComponent } from './ShippingAddressComponent';

/**
 * `moveOrder` compares `response.status` with these two codes and reports any other status as a
 * failed change.
 */
const addressChangedStatus = 2000;
const addressLockedStatus = 2001;

/**
 * Compares the fee stored on the order with the one that `getUserRemoteAreaFee` returns for the
 * product's areas. If the order still isn't in the list after the wait, `Number(undefined)` is
 * NaN, which equals nothing, so the result is false and the order isn't moved.
 */
async function hasSameShippingFee(orderId?: string) {
  const findOrder = () => OrderStore.loadedUserOrdersList.find(({ _id }) => _id === orderId);
  // Limits the wait, because loading many years of orders can take minutes.
  if (!findOrder()) await safeTimeOut(OrderStore.refetchUserOrdersList(true), timeouts.default);
  // Searches again, because the refetch may have added the order since the first search.
  const order = findOrder();
  const areas = order?.itemInfo.shippingInfo?.ruralAreaShippingFeeInfo;
  return getUserRemoteAreaFee(areas) === Number(order?.shippingFee);
}

/**
 * Defined outside the component, so that the list gets the same function at each render.
 */
const renderAddress = ({ item }: { item: AddressInfo }) => (
  <ShippingAddressComponent addressInfo={item} />
);

/** The address book. Selects the address for checkout, or changes the address of a paid order. */
export const ShippingAddress = observer(function ShippingAddress() {
  // Kept whole, because the button for a new address passes the same parameters on to the next
  // screen.
  const params = useRouteParams('ShippingAddress');
  const { origin, orderId } = params;
  const navigation = useAppNavigation();
  const closeScreen = useCloseScreen();
  const [isDefault, setIsDefault] = useState(true);
  const [isBusy, run] = useOneAtATime();
  const { addressesInfo = [], defaultAddressInfo } = UserStore.userInfo;
  // `orderId` has to be set for these two origins, because `moveOrder` asserts it with `!`.
  const isForOrder = origin === 'team-gathering' || origin === 'pre-shipping';

  // Stops before sending anything if the fees differ. After that, each outcome needs its own
  // message, because a missing response doesn't prove that the address stayed the same.
  const moveOrder = async () => {
    if (!(await hasSameShippingFee(orderId)))
      return alert(
        '',
        '도서산간/일반지역 간 배송지 변경은 배송 비용이 변경될 수 있음으로 판매자에게 문의하거나 새로 주문해주세요.',
      );
    const response = await OrderStore.updateOrderAddressInfo(orderId!);
    // Reloads the orders even without a response, because the change may have been applied anyway.
    // Nothing waits for this reload.
    OrderStore.loadUserOrdersList();
    if (!response) return showOutcomeUnknown('배송지가 변경되었는지');
    // The user may have left during the requests, and navigating then would pull them away from
    // another screen. The alerts below are outside this check, so they appear either way.
    if (navigation.isFocused())
      navigation.navigate(MY_INFO_SCREENS.MyOrderListScreen, {
        status: MY_ORDER_FILTER_STATUS[1].value,
      });
    if (response?.status === addressLockedStatus)
      alert('', '해당 주문건은 현재 배송지를 변경할 수 없습니다. 주문 상태를 확인해주세요.', [
        { text: '확인', onPress: OrderStore.loadUserOrdersList },
      ]);
    else if (response?.status !== addressChangedStatus)
      alert('', '배송지를 변경하지 못했습니다. 잠시 후 다시 시도해주세요.');
  };

  // Accepts the selection first and looks at `origin` only afterwards, so the messages about a
  // missing address are reached only without a valid selection.
  const handleConfirm = () => {
    const { addressId } = defaultAddressInfo ?? {};
    // The selected address may no longer be in the list, for example after its deletion, so having
    // an id isn't enough.
    if (addressId && addressesInfo.some((address) => address.addressId === addressId)) {
      if (isDefault) UserStore.uploadUserDefaultAddressInfo();
      return isForOrder ? moveOrder() : closeScreen();
    }
    // Someone who came from 'myInfo' may leave without selecting an address.
    if (origin === 'myInfo') return navigation.navigate('MainBMyInfoScreen');
    if (addressesInfo.length)
      return alert('선택한 배송지가 없습니다.', '상품을 받으실 배송지를 선택해주세요');
    alert('등록한 배송지가 없습니다.', '상품을 받으실 배송지를 등록해주세요');
  };

  return (
    <View style={styles.screen}>
      <BasicHeader border title="배송지" />
      <View accessibilityLabel="배송지" accessibilityRole="radiogroup" style={styles.list}>
        <NonRecyclingList
          data={addressesInfo}
          ItemSeparatorComponent={Gap}
          keyExtractor={({ addressId }) => addressId}
          ListFooterComponent={
            <>
              <View style={styles.foot}>
                <FullWidthButton
                  fontSize={14}
                  height={44}
                  onPress={() => navigation.navigate('AddShippingAddress', params)}
                  source="PlusSmall"
                  text="새 배송지 추가하기"
                />
                {addressesInfo.length > 0 && (
                  <SaveAsDefaultCheckbox
                    isOn={isDefault}
                    onChange={setIsDefault}
                    text="현재 배송지를 기본 배송지로 설정"
                  />
                )}
              </View>
              <BottomSpacer />
            </>
          }
          renderItem={renderAddress}
        />
      </View>
      <BottomBar>
        <View style={styles.bar}>
          <FullWidthButton
            bold
            fontSize={18}
            height={52}
            onPress={() => run(handleConfirm)}
            red
            text="확인"
          />
        </View>
      </BottomBar>
      {isBusy && <FullPageLoading />}
    </View>
  );
});

/**
 * Can be declared below the component, because it is read only when the screen renders, after the
 * module has loaded.
 */
const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  list: { flex: 1, backgroundColor: ColorPalette.ground },
  gap: { height: 8 },
  foot: { marginTop: 8, paddingVertical: 16, backgroundColor: ColorPalette.white },
  bar: { paddingVertical: 8, borderTopWidth: 1, borderTopColor: ColorPalette.line },
});
