import { useEffect, useState } from 'react';
import { FullPageLoading } from '../../ui/FullPageLoading';
import { PaymentProcessingModal } from './PaymentProcessingModal';

/** Most payments are over by then. */
const longPaymentMs = 8000;

/** Covers the screen while a payment runs. Nobody can leave meanwhile, so whoever waits long reads for what. */
export function PaymentOverlay() {
  const [isLong, setIsLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLong(true), longPaymentMs);
    return () => clearTimeout(timer);
  }, []);
  return isLong ? <PaymentProcessingModal visible /> : <FullPageLoading />;
}
