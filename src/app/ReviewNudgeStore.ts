import type { Order } from '../net/records/Order';
import { byReference, createStore, ofMember } from '../stores/createStore';

/** The delivered order about which the user is asked over the bottom tabs. */
export const ReviewNudgeStore = createStore({
  order: ofMember(byReference<Order | undefined>(undefined)),
  areTabsFocused: byReference(false),
});
