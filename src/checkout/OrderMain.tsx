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
  // Doesn't switch from the sign-in to `Checkout` while this screen is covered. `Checkout` would select a coupon for
  // the cart, which may belong to another checkout by then.
  if (useIsFocused()) needsSignIn.current = isGuest;
  return needsSignIn.current ? <CheckoutSignIn /> : <Checkout />;
});
