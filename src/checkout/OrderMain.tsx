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
  // Doesn't mount `Checkout` while another screen is on top. `Checkout` resets the selected coupon, which the other
  // screen may need.
  if (useIsFocused()) needsSignIn.current = isGuest;
  return needsSignIn.current ? <CheckoutSignIn /> : <Checkout />;
});
