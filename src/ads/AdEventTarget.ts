/** A receiver of ad events, usually a web page inside the app. */
export interface AdEventTarget {
  send(message: object): void;
}
