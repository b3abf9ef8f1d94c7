import { useEffect, useState } from 'react';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { PaymentProcessingModal } from './PaymentProcessingModal';

/** If a payment takes longer than this, the overlay asks the user to wait. */
const longPaymentMs = 8000;

/** Covers the screen, so that the user can't tap anything during a payment. */
export function PaymentOverlay() {
  const [isDelayed, setIsDelayed] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDelayed(true), longPaymentMs);
    return () => clearTimeout(timer);
  }, []);
  return isDelayed ? <PaymentProcessingModal visible /> : <FullPageLoading />;
}
