/** A hosted page that offers its visitors something for looking at an ad. */
export interface AdEventTarget {
  send(message: object): void;
}
