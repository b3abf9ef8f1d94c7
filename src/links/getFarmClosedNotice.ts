import { AB } from '../stores/experiments/legacyAB';
import { UserStore } from '../stores/UserStore';

export function getFarmClosedNotice() {
  const toggle = UserStore.toggles.find(({ grovioGateOn }) => grovioGateOn);
  return toggle && AB(UserStore.userInfo._id, 'grovioGate', toggle.abRatio) === 'b'
    ? { title: String(toggle.alertTitle ?? ''), text: String(toggle.alertDescription ?? '') }
    : undefined;
}
