import { byReference, createStore } from './createStore';

export const MissionStore = createStore({
  /** Of the one browsing mission that runs. It counts while the user scrolls; 0 or less means that it is over. */
  browsingMissionLeftSeconds: byReference(0),
  /** Minutes and seconds with a blank between them, while a ten-minute deal is open; otherwise empty. */
  tenMinDealTimeLeft: byReference(''),
});
