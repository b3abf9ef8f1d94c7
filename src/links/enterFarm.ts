import type { RouteName } from '../navigation/routes';
import { BackendApis } from '../net/BackendApis';
import { toastFailure } from '../stores/user/toast';

interface Navigation {
  navigate(screen: RouteName, params: object): void;
}

/**
 * Opens the farming game with the user's running game, or else with the choice of a first plant. A farmer must not be
 * asked to begin anew: when nobody answers, the user is told so and stays.
 */
export async function enterFarm(navigation: Navigation, params?: object) {
  const answer = await BackendApis.getSpecificOngoingGrovioInfo({
    fieldsProjected: JSON.stringify({ itemType: 1 }),
  });
  if (answer?.status !== 200) return toastFailure();
  const { _id, itemType } = answer.data ?? {};
  const game = _id ? { isAlreadyExist: true, itemType } : { isAlreadyExist: false };
  navigation.navigate('GrovioMain', { ...params, ...game });
}
