/** A phone book entry in the backends' format. */
export interface Contact {
  name: string;
  /** Digits only. */
  phoneNumber: string;
}
