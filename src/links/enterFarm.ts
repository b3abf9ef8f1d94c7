import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { showFailureToast } from '../stores/user/toast';

interface Navigation {
  navigate(screen: RouteName, params: object): void;
}

/** What the farming game has to know of the user's running game. Nothing when nobody answers. */
export async function fetchRunningFarm() {
  const response = await BackendApis.getSpecificOngoingGrovioInfo({
    fieldsProjected: JSON.stringify({ itemType: 1 }),
  });
  if (response?.status !== 200) return undefined;
  const { _id, itemType } = response.data ?? {};
  return _id ? { isAlreadyExist: true, itemType } : { isAlreadyExist: false };
}

/**
 * Opens the farming game with the user's running game, or else with the choice of a first plant. A farmer must not be
 * asked to begin anew: when nobody answers, the user is told so and stays.
 */
export async function enterFarm(navigation: Navigation, params?: object) {
  const farm = await fetchRunningFarm();
  if (!farm) return showFailureToast();
  navigation.navigate('GrovioMain', { ...params, ...farm });
}
