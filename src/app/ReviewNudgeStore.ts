import type { Order } from '../net/records/Order';
import { byReference, createStore, userScoped } from '../stores/createStore';

/** The delivered order that the user is asked to review. */
export const ReviewNudgeStore = createStore({
  order: userScoped(byReference<Order | undefined>(undefined)),
});
