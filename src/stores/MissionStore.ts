import { byReference, createStore } from './createStore';

export const MissionStore = createStore({
  /** Seconds left in the running browsing mission. At 0 or less the mission is over. */
  browsingMissionLeftSeconds: byReference(0),
  /** The time left while a ten-minute deal is open, as minutes and seconds separated by a space. Otherwise ''. */
  tenMinDealTimeLeft: byReference(''),
});
