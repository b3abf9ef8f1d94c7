import { UserStore } from '../UserStore';
import { AB } from './AB';

/** Returns whether an A/B test offers this user the fast-arrival service. */
export function isBaroArriveOn(): boolean {
  const toggle = UserStore.toggles.find(({ baroArrive }) => baroArrive);
  return toggle !== undefined && AB(UserStore.userId, 'baroArrive0531', toggle.abRatio) === 'b';
}
