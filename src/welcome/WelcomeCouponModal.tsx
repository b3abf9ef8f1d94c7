import { observer } from 'mobx-react-lite';
import { GreetingStore } from '../stores/GreetingStore';
import { MainStackStore } from '../stores/MainStackStore';
import { CenterModal } from './CenterModal';
import { useGreeting } from './useGreeting';

/** Tells of a coupon that has just come, and leads to it. */
export const WelcomeCouponModal = observer(function WelcomeCouponModal({
  areTabsFocused,
}: {
  areTabsFocused: boolean;
}) {
  const isShown = useGreeting(
    'welcomeCoupon',
    MainStackStore.showWelcomeCouponModal && areTabsFocused,
  );
  const close = () => {
    MainStackStore.setShowWelcomeCouponModal(false);
    GreetingStore.close('welcomeCoupon');
  };
  return <CenterModal setShowModal={close} type="newUserCoupon18to24" visible={isShown} />;
});
