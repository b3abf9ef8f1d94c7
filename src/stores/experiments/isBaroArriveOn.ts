import { UserStore } from '../UserStore';
import { AB } from './AB';

/** Returns whether this user gets the fast-arrival service, which an A/B test decides. */
export function isBaroArriveOn(): boolean {
  const toggle = UserStore.toggles.find(({ baroArrive }) => baroArrive);
  return toggle !== undefined && AB(UserStore.userId, 'baroArrive0531', toggle.abRatio) === 'b';
}
