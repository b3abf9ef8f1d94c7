/*
 * Selects the quick links that feature toggles describe, orders them and opens them. Callers take
 * the list from `getEnabledPMFLinks`, may sort it with `byPriority`, and pass one toggle to
 * `openPMFLink`, which reads the user ID and token from the stores when it is called.
 */
import { isAllowedOrigin } from '../../config/isAllowedOrigin';
import type { AppNavigation } from '../../navigation/useAppNavigation';
import type { FeatureToggle } from '../../net/records/FeatureToggle';
import { AuthStore } from '../../stores/AuthStore';
import { UserStore } from '../../stores/UserStore';
import { PMFUtils } from '../PMFUtils';

/** A quick link that the backend configures. */
interface PMFToggle extends FeatureToggle {
  imageUrl?: string;
  text?: string;
  badge?: string;
  screen?: string;
  props?: { url?: string; [member: string]: unknown };
  addUserId?: boolean;
  addUserToken?: boolean;
}

/** A component that shows these links must be an `observer`. */
export function getEnabledPMFLinks(): PMFToggle[] {
  const toggles = UserStore.toggles.filter(({ isPMFToggle }) => isPMFToggle);
  return toggles.filter(({ toggleName }) =>
    PMFUtils.recommendationGateInfo(UserStore.userInfo, toggles, toggleName),
  );
}

/**
 * Lower numbers come first and a missing priority counts as 0, so -2 precedes -1, which precedes a
 * toggle without a priority.
 */
export const byPriority = (a: PMFToggle, b: PMFToggle) => (a.priority ?? 0) - (b.priority ?? 0);

/** Opens a quick link. Only our own pages get the session token. */
export function openPMFLink(
  navigation: AppNavigation,
  { screen, props, addUserId, addUserToken }: PMFToggle,
  urlSuffix = '',
) {
  if (!screen) return;
  const url = props?.url;
  if (url === undefined) return navigation.navigate(screen, { ...props });
  // Parameters that don't apply are falsy and drop out. With only `addUserId`, the ID `me` and the
  // suffix `&a=1`, the URL ends in `?userId=me&a=1`.
  const queryParams = [
    addUserId && `userId=${encodeURIComponent(UserStore.userInfo._id)}`,
    addUserToken && isAllowedOrigin(url) && `userToken=${encodeURIComponent(AuthStore.token)}`,
  ].filter(Boolean);
  navigation.navigate(screen, {
    ...props,
    url: url + (queryParams.length ? `?${queryParams.join('&')}` : '') + urlSuffix,
  });
}
