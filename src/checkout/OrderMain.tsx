import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { UserStore } from '../stores/UserStore';
import { Checkout } from './Checkout';
import { CheckoutSignIn } from './CheckoutSignIn';
import { useRestoreCartOnReturn } from './useRestoreCartOnReturn';

/** The checkout screen. Guests sign in first and keep their cart. */
export const OrderMain = observer(() => {
  useRestoreCartOnReturn();
  const { isGuest } = UserStore;
  const needsSignIn = useRef(isGuest);
  // Switches to `Checkout` only while this screen is focused. `Checkout` resets the selected coupon when it mounts, and
  // another checkout on top may be using the coupon.
  if (useIsFocused()) needsSignIn.current = isGuest;
  return needsSignIn.current ? <CheckoutSignIn /> : <Checkout />;
});
