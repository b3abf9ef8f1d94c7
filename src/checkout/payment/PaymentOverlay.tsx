import { useEffect, useState } from 'react';
import { FullPageLoading } from '../../ui/FullPageLoading';
import { PaymentProcessingModal } from './PaymentProcessingModal';

/** Most payments are over by then. */
const longPaymentMs = 8000;

/** Covers the screen while a payment runs. Nobody can leave meanwhile, so whoever waits long reads for what. */
export function PaymentOverlay() {
  const [isDelayed, setIsDelayed] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsDelayed(true), longPaymentMs);
    return () => clearTimeout(timer);
  }, []);
  return isDelayed ? <PaymentProcessingModal visible /> : <FullPageLoading />;
}
