import { useEffect, useState } from 'react';
import { FullPageLoading } from '../../ui/FullPageLoading';
import { PaymentProcessingModal } from './PaymentProcessingModal';

/** Longer than most payments take. */
const longPaymentMs = 8000;

/**
 * Covers the screen during a payment, so that the user can't leave it. After a while it says that the payment is still
 * in progress.
 */
export function PaymentOverlay() {
  const [isDelayed, setIsDelayed] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDelayed(true), longPaymentMs);
    return () => clearTimeout(timer);
  }, []);
  return isDelayed ? <PaymentProcessingModal visible /> : <FullPageLoading />;
}
