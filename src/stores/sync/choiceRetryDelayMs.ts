/** Delay before a lost choice, such as a consent, is sent again. Longer than a short gap in the network. */
export const choiceRetryDelayMs = 4000;
