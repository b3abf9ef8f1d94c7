import type { AppNavigation } from '../navigation/useAppNavigation';
import type { DialogButton } from '../platform/dialogs';

/** What ends a purchase or holds it up, as the dialog that tells the buyer; its buttons are the ways on. */
export type PurchaseAlert = [title: string, text: string, ...buttons: DialogButton[]];

/** What the steps from the pressed button to the paid order share. */
export interface PurchaseFlow {
  navigation: AppNavigation;
  /** Leaves checkout for the screen before it. */
  closeScreen: () => void;
  setIsLoading: (isLoading: boolean) => void;
  /** When checkout opened. */
  startedAt: Date;
  /** Won that KakaoPay takes off by itself. */
  discount: number;
  /** The buyer has confirmed the phone number to which a gifticon goes. */
  hasConfirmedPhone: { current: boolean };
  /** From a button of the dialog: does one more step, with everything else locked as during this one. */
  continueWith: (step: PurchaseStep) => void;
  /** From there as well: begins anew, to pay in this way. The dialog may have lain there for long. */
  restartWith: (step: PurchaseStep) => void;
}

/** Answers what to tell the buyer; nothing when the purchase goes on on another screen. */
export type PurchaseStep = (purchase: PurchaseFlow) => Promise<PurchaseAlert | undefined>;
