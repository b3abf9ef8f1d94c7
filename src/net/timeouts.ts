/** Request timeouts in milliseconds. */
export const timeouts = {
  default: 15_000,
  /** Long, because after a timeout it is unknown whether the user has paid. */
  payment: 60_000,
  /** Photos take long on a slow connection. */
  upload: 120_000,
  /** Time until a large response begins. */
  largeResponseStart: 30_000,
  /** Time until a large response is complete. */
  largeResponse: 120_000,
};

/**
 * The longest time that the backend may need for a change. Until then, repeating a payment could charge the user twice.
 */
export const outcomeUnknownMs = 3 * timeouts.payment;

/** How long a replica may lag behind. During this time, local overrides replace old values in responses. */
export const replicaLagMs = 60_000;
