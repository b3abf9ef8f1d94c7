/*
 * Looks up the lottery toggle and opens the lottery page, except that a user who still needs to
 * log in gets the `offerSignUp` callback instead.
 */
import type { AppNavigation } from '../../navigation/useAppNavigation';
import { UserStore } from '../../stores/UserStore';

/** Whether the lottery is enabled. */
export const isLokriOn = () =>
  UserStore.toggles.find(({ lokriQuickLink }) => lokriQuickLink)?.lokriQuickLink;

export function navigateToLokriPage(
  route: string,
  navigation: AppNavigation,
  offerSignUp: () => void,
) {
  if (UserStore.userInfo.needsLogin) offerSignUp();
  else navigation.navigate(route, { path: '/lokri/main' });
}
