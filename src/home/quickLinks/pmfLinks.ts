import { isAllowedOrigin } from '../../config/isAllowedOrigin';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { FeatureToggle } from '../../net/records/FeatureToggle';
import { AuthStore } from '../../stores/AuthStore';
import { UserStore } from '../../stores/UserStore';
import { PMFUtils } from '../PMFUtils';

/** A quick link that the server configures. */
interface PMFToggle extends FeatureToggle {
  imageUrl?: string;
  text?: string;
  badge?: string;
  screen?: string;
  props?: { url?: string; [member: string]: unknown };
  addUserId?: boolean;
  addUserToken?: boolean;
}

/** Those that are open to the user, as the server orders them. Read while drawing. */
export function getEnabledPMFToggles(): PMFToggle[] {
  const toggles = UserStore.toggles.filter(({ isPMFToggle }) => isPMFToggle);
  return toggles.filter(({ toggleName }) =>
    PMFUtils.recommendationGateInfo(UserStore.userInfo, toggles, toggleName),
  );
}

export const byPriority = (a: PMFToggle, b: PMFToggle) => (a.priority ?? 0) - (b.priority ?? 0);

/** Opens the service, and tells its page who the user is as far as the link asks for it. */
export function openPMFLink(
  navigation: AppNavigation,
  { screen, props, addUserId, addUserToken }: PMFToggle,
  urlSuffix = '',
) {
  if (!screen) return;
  const url = props?.url;
  if (url === undefined) return navigation.navigate(screen, { ...props });
  const queryParams = [
    addUserId && `userId=${encodeURIComponent(UserStore.userInfo._id)}`,
    addUserToken && isAllowedOrigin(url) && `userToken=${encodeURIComponent(AuthStore.token)}`,
  ].filter(Boolean);
  navigation.navigate(screen, {
    ...props,
    url: url + (queryParams.length ? `?${queryParams.join('&')}` : '') + urlSuffix,
  });
}
