import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { showFailureToast } from '../stores/user/toast';

interface Navigation {
  navigate(screen: RouteName, params: object): void;
}

/**
 * Loads whether the user has a running farming game, and which plant grows in it. Returns `undefined` if the request
 * fails.
 */
export async function fetchRunningFarm() {
  const response = await BackendApis.getSpecificOngoingGrovioInfo({
    fieldsProjected: JSON.stringify({ itemType: 1 }),
  });
  if (response?.status !== 200) return undefined;
  const { _id, itemType } = response.data ?? {};
  return _id ? { isAlreadyExist: true, itemType } : { isAlreadyExist: false };
}

/**
 * Opens the farming game. Users without a running game choose a plant there. If the request fails, shows an
 * error, because a user with a running game must not be asked to start over.
 */
export async function enterFarm(navigation: Navigation, params?: object) {
  const farm = await fetchRunningFarm();
  if (!farm) return showFailureToast();
  navigation.navigate('GrovioMain', { ...params, ...farm });
}
