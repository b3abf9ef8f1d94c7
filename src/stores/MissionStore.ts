import { byReference, createStore } from './createStore';

export const MissionStore = createStore({
  /** Seconds left in the running browsing mission. At 0 or less, the time is up. */
  browsingMissionLeftSeconds: byReference(0),
  /** Minutes and seconds without leading zeros: "4 9" for 4:09. Empty while no ten-minute deal is open. */
  tenMinDealTimeLeft: byReference(''),
});
