/**
 * Delay before a lost choice, such as a consent, is sent again. Longer than a short gap in the network.
 *
 * All tests mock this module. The delay isn't in `net/timeouts`, because `phoneInTest` has its own mock of that module.
 */
export const choiceRetryDelayMs = 4000;
