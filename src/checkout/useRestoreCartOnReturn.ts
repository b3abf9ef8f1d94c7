import { useIsFocused, useNavigation } from '@react-navigation/native';
import { reaction } from 'mobx';
import { useEffect, useLayoutEffect, useRef } from 'react';
import type { Order } from '../net/records/Order';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { selectCard } from './cardChoice';

const isPaid = ({ _id }: Order) =>
  OrderStore.loadedUserOrdersList.some((order) => order._id === _id && order.status !== 'pre-pay');

/** Saves the cart and the user's choices at checkout. Returns a function that restores them. */
function saveCheckout(cart: readonly Order[]) {
  const { selectedCouponInfo, eventPageMapping, paymentMethodType } = OrderStore;
  const { defaultAddressInfo, representativeCardInfo } = UserStore.userInfo;
  return () => {
    OrderStore.setCurrentUserOrdersList(cart.filter((cartItem) => !isPaid(cartItem)));
    OrderStore.setSelectedCouponInfo(selectedCouponInfo);
    OrderStore.setEventPageMapping(eventPageMapping);
    OrderStore.setPaymentMethodType(paymentMethodType);
    // By now the user may have deleted the address or the card.
    const { addressesInfo = [], cardsInfo = [] } = UserStore.userInfo;
    const address = addressesInfo.find(
      ({ addressId }) => addressId === defaultAddressInfo?.addressId,
    );
    if (address) UserStore.setUserDefaultAddressInfo(address);
    const card = cardsInfo.find(
      ({ paymentMethodId }) => paymentMethodId === representativeCardInfo?.paymentMethodId,
    );
    if (card) selectCard(card);
  };
}

/**
 * Restores the cart and the user's choices when the user returns to this checkout. A deep link can open another product
 * on top. That product's page and checkout overwrite the same stores.
 */
export function useRestoreCartOnReturn() {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  const restore = useRef<(() => void) | undefined>(undefined);

  useEffect(
    () =>
      reaction(
        () => OrderStore.currentUserOrdersList,
        (cart, previousCart) => {
          if (cart.length || !previousCart.length || restore.current || navigation.isFocused())
            return;
          restore.current = saveCheckout(previousCart);
        },
      ),
    [navigation],
  );

  // A layout effect, so that the other cart is never visible here.
  useLayoutEffect(() => {
    if (!isFocused) return;
    const restoreCart = restore.current;
    restore.current = undefined;
    restoreCart?.();
  }, [isFocused]);
}
