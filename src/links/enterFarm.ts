import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { showFailureToast } from '../stores/user/toast';

interface Navigation {
  navigate(screen: RouteName, params: object): void;
}

/** Returns `undefined` if the request fails. */
export async function fetchFarmStatus() {
  const response = await BackendApis.getSpecificOngoingGrovioInfo({
    fieldsProjected: JSON.stringify({ itemType: 1 }),
  });
  if (response?.status !== 200) return undefined;
  const { _id, itemType } = response.data ?? {};
  return _id ? { isAlreadyExist: true, itemType } : { isAlreadyExist: false };
}

/** Opens the farming game. If the request fails, shows an error instead of offering a new game. */
export async function enterFarm(navigation: Navigation, params?: object) {
  const farm = await fetchFarmStatus();
  if (!farm) return showFailureToast();
  navigation.navigate('GrovioMain', { ...params, ...farm });
}
