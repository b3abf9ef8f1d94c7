/** An entry of the phone book as the backends want it. */
export interface Contact {
  name: string;
  /** Digits only. */
  phoneNumber: string;
}
