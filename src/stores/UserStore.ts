/*
 * Joins the state of the user with the functions that load and change it, so that callers need a
 * single import. `extendStore` adds the members to `userState` itself, so the modules that use
 * `userState` and the callers of `UserStore` share one object. If two modules export the same
 * name, the one spread later wins, and the methods written out here win over all modules.
 */
import { runInAction } from 'mobx';
import { extendStore } from './createStore';
import * as addresses from './user/addresses';
import * as attendance from './user/attendance';
import * as cards from './user/cards';
import * as categoryWeights from './user/categoryWeights';
import * as contacts from './user/contacts';
import * as coupons from './user/coupons';
import * as currentTime from './user/currentTime';
import * as envelopeMission from './user/envelopeMission';
import * as feeds from './user/feeds';
import * as floatingButtonStatus from './user/floatingButtonStatus';
import * as friends from './user/friends';
import * as imageBanners from './user/imageBanners';
import * as leftAccounts from './user/leftAccounts';
import * as user from './user/loadUserInfo';
import * as lotteryResults from './user/lotteryResults';
import * as notificationSettings from './user/notificationSettings';
import * as points from './user/points';
import * as questions from './user/questions';
import * as quickLinks from './user/quickLinks';
import * as recommendationConditions from './user/recommendationConditions';
import * as sellerFollowing from './user/sellerFollowing';
import * as teamDeals from './user/teamDeals';
import * as toggles from './user/toggles';
import * as usage from './user/usage';
import * as userRecord from './user/userRecord';
import { userState } from './user/userState';

/** The user of this device, who may be a guest. The fields are in `userState`. */
export const UserStore = extendStore(userState, {
  ...userRecord,
  ...user,
  ...addresses,
  ...cards,
  ...toggles,
  ...coupons,
  ...usage,
  ...categoryWeights,
  ...recommendationConditions,
  ...currentTime,
  ...points,
  ...floatingButtonStatus,
  ...friends,
  ...imageBanners,
  ...attendance,
  ...contacts,
  ...envelopeMission,
  ...feeds,
  ...leftAccounts,
  ...lotteryResults,
  ...notificationSettings,
  ...questions,
  ...quickLinks,
  ...sellerFollowing,
  ...teamDeals,

  /** Merges new properties into the existing ones. */
  setUserProperties(properties: Record<string, unknown>) {
    runInAction(() => {
      // Stores a new object instead of changing the old one. The merge is shallow and new values
      // win: `{ a: 1, b: 2 }` with `{ b: 3 }` gives `{ a: 1, b: 3 }`.
      userState.userProperties = { ...userState.userProperties, ...properties };
    });
  },
  setShowMeetUpModal(shown: boolean) {
    // Has to run before the field changes: only the step from hidden to shown is reported, not a
    // repeated `true`.
    if (shown && !userState.showMeetUpModal) usage.uploadUserUsage('MeetUpModal');
    runInAction(() => {
      userState.showMeetUpModal = shown;
    });
  },
  /** Unused so far, but kept on purpose (see CONTRIBUTING.md). */
  connectSocket() {},
});
