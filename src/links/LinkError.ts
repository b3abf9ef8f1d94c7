/**
 * Why a link didn't open: the user moved on (`left`), a request failed (`unanswered`), or the link is invalid or
 * expired (`unknown`).
 */
export class LinkError extends Error {
  constructor(readonly reason: 'left' | 'unanswered' | 'unknown') {
    super(`The link opens nothing: ${reason}`);
  }
}
