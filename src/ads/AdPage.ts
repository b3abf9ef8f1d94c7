/** A hosted page that offers its visitors something for looking at an ad. */
export interface AdPage {
  send(message: object): void;
}
