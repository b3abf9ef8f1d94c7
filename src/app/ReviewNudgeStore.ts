import type { Order } from '../net/records/Order';
import { byReference, createStore, userScoped } from '../stores/createStore';

/** The delivered order about which the user is asked over the bottom tabs. */
export const ReviewNudgeStore = createStore({
  order: userScoped(byReference<Order | undefined>(undefined)),
});
