/** Why a link opens nothing: the buyer has gone on meanwhile, nobody has answered, or nobody knows what it leads to. */
export class LinkError extends Error {
  constructor(readonly reason: 'left' | 'unanswered' | 'unknown') {
    super(`The link opens nothing: ${reason}`);
  }
}
