/** Request timeouts in milliseconds. */
export const timeouts = {
  default: 15_000,
  /** Long, because after a timeout it is unknown whether the user has paid. */
  payment: 60_000,
  /** Photos take long on a slow connection. */
  upload: 120_000,
  /**
   * For responses of several megabytes. Limits only the time until the response begins, to detect a dead connection
   * early.
   */
  largeResponseStart: 30_000,
  /**
   * For a complete response of several megabytes. The HTTP clients of phones also stop after two minutes without data.
   */
  largeResponse: 120_000,
};

/**
 * How long after a request the backend may still make the change. A payment gateway continues even after the app's
 * timeout. Until this time has passed, "not done" isn't final, and a second payment could charge the user twice.
 */
export const outcomeUnknownMs = 3 * timeouts.payment;

/** How long a replica may lag behind a change. Until then local overrides replace old values in responses. */
export const replicaLagMs = 60_000;
