import { observer } from 'mobx-react-lite';
import { UserStore } from '../stores/UserStore';
import { Checkout } from './Checkout';
import { CheckoutSignIn } from './CheckoutSignIn';
import { useRestoredCart } from './useRestoredCart';

/** The order before it is paid. Guests sign in here first and go on with the same cart. */
export const OrderMain = observer(() => {
  useRestoredCart();
  return UserStore.isGuest ? <CheckoutSignIn /> : <Checkout />;
});
