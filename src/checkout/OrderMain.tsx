import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { UserStore } from '../stores/UserStore';
import { Checkout } from './Checkout';
import { CheckoutSignIn } from './CheckoutSignIn';
import { useRestoreCartOnReturn } from './useRestoreCartOnReturn';

/** The checkout screen. Guests sign in here first, and continue with the same cart. */
export const OrderMain = observer(() => {
  useRestoreCartOnReturn();
  const { isGuest } = UserStore;
  const needsSignIn = useRef(isGuest);
  // Switches from sign-in to `Checkout` only while this screen is focused. Otherwise `Checkout` could select a coupon
  // for the cart of another checkout.
  if (useIsFocused()) needsSignIn.current = isGuest;
  return needsSignIn.current ? <CheckoutSignIn /> : <Checkout />;
});
