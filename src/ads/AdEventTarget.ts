/** A hosted page that rewards its users for watching ads. */
export interface AdEventTarget {
  send(message: object): void;
}
