/** The programme of the daily check-in that runs at present. */
export const checkInType = 'ey-daily-check-in-220410-v1';
