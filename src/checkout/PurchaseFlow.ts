import type { AppNavigation } from '../navigation/useAppNavigation';
import type { DialogButton } from '../platform/dialogs';

export type PurchaseAlert = [title: string, text: string, ...buttons: DialogButton[]];

/** The context that each step of a purchase receives. */
export interface PurchaseFlow {
  navigation: AppNavigation;
  closeScreen: () => void;
  setIsLoading: (isLoading: boolean) => void;
  /** The time at which checkout opened. */
  startedAt: Date;
  /** The KakaoPay discount in won. KakaoPay itself subtracts the discount from the amount. */
  discount: number;
  /** Whether the user has confirmed the phone number for a gifticon (a mobile voucher). */
  hasConfirmedPhone: { current: boolean };
  /** Runs another step of this purchase after the current dialog has closed. */
  continueWith: (step: PurchaseStep) => void;
  /** After the current dialog has closed, repeats all checks and then runs `step`, which pays. */
  restartWith: (step: PurchaseStep) => void;
}

/** Returns the alert to show, if any. */
export type PurchaseStep = (purchase: PurchaseFlow) => Promise<PurchaseAlert | undefined>;
