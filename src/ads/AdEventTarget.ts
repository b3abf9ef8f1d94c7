/** Receives messages about ads. Usually a hosted page. */
export interface AdEventTarget {
  send(message: object): void;
}
