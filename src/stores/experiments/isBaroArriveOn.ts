import { UserStore } from '../UserStore';
import { AB } from './AB';

/** Whether the fast-arrival service is open to this user. A test decides. */
export function isBaroArriveOn(): boolean {
  const toggle = UserStore.toggles.find(({ baroArrive }) => baroArrive);
  return toggle !== undefined && AB(UserStore.userId, 'baroArrive0531', toggle.abRatio) === 'b';
}
