import type { AppNavigation } from '../navigation/useAppNavigation';
import type { DialogButton } from '../platform/dialogs';

/** A dialog that stops or interrupts a purchase. */
export type PurchaseAlert = [title: string, text: string, ...buttons: DialogButton[]];

/** Shared by all steps of a purchase, from the tap on the payment button to the paid order. */
export interface PurchaseFlow {
  navigation: AppNavigation;
  /** Closes checkout. */
  closeScreen: () => void;
  setIsLoading: (isLoading: boolean) => void;
  /** When checkout opened. */
  startedAt: Date;
  /** KakaoPay's discount in won. KakaoPay itself subtracts it from the amount. */
  discount: number;
  /** Whether the user has confirmed the phone number to which the gifticon (a mobile voucher) is sent. */
  hasConfirmedPhone: { current: boolean };
  /** Call this in a dialog's button to run another step of this purchase. Deep links and the back key stay blocked. */
  continueWith: (step: PurchaseStep) => void;
  /**
   * Call this in a dialog's button to restart the purchase with this payment step. All checks run again, because the
   * dialog may have been open for a long time.
   */
  restartWith: (step: PurchaseStep) => void;
}

/** Returns the alert to show. Returns `undefined` if the purchase is finished or continues on another screen. */
export type PurchaseStep = (purchase: PurchaseFlow) => Promise<PurchaseAlert | undefined>;
