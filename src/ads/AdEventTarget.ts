/** Receives messages about ads. Usually a web page that the app shows. */
export interface AdEventTarget {
  send(message: object): void;
}
