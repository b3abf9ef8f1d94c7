import { dialogState } from '../../platform/dialogQueue';
import { orderState } from './orderState';

/**
 * Whether a payment is in progress or a dialog is open. Meanwhile, the app doesn't check earlier payments in the
 * background: they may be for the same orders, and the user would see the result twice.
 */
export const isPaymentOrDialogOpen = () => orderState.isPaymentInProgress || dialogState.isOpen;
