/** So long the phone waits for an answer, in milliseconds. */
export const timeouts = {
  default: 15_000,
  /** Whoever gives up early doesn't know whether the buyer has paid. */
  payment: 60_000,
  /** Pictures leave slowly on a poor line. */
  upload: 120_000,
  /** So long an answer of megabytes may take to begin. Behind a line that is dead nobody waits for the rest. */
  largeResponseStart: 30_000,
  /**
   * Until then it is all there. A phone's own client ends a silence no earlier than after two minutes, and the phone's own
   * word on what it reads is kept for as long.
   */
  largeResponse: 120_000,
};

/**
 * So long a change may still come about after its request has left. A gateway goes on when the phone has given up: a "not
 * done" that it hears just then is none, and who pays again would be charged twice.
 */
export const outcomeUnknownMs = 3 * timeouts.payment;

/**
 * So long a large service may answer from a copy that has not heard of a change: until then the local override counts for
 * more than what it reads.
 */
export const replicaLagMs = 60_000;
