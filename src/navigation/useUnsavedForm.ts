import {
  CommonActions,
  type NavigationAction,
  StackActions,
  useNavigation,
  useNavigationState,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useState } from 'react';

/** Navigation actions with which a form may close itself, for example after a submission. */
const allowedActions = ['POP', 'REPLACE'];

interface Payload {
  name?: string;
  routes?: object[];
}

/**
 * Keeps the calling component's screen open while `isUnsaved`. When the user tries to leave, `isAsking` becomes `true`:
 * ask the user, then call `stay` or `leave`.
 */
export function useUnsavedForm(isUnsaved: boolean) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const [blockedLeave, setBlockedLeave] = useState<{ action: NavigationAction; from: object }>();
  // Stops asking whether to leave the form if another screen opens, because `leave` could close that screen.
  const isAsking = useNavigationState(
    (navigationState) => blockedLeave !== undefined && blockedLeave.from === navigationState,
  );

  useEffect(() => {
    if (!isUnsaved) return;
    return navigation.addListener('beforeRemove', (event) => {
      const { action } = event.data;
      if (action.source === key && allowedActions.includes(action.type)) return;
      event.preventDefault();
      const navigationState = navigation.getState()!;
      const [tabs] = navigationState.routes;
      const { name, routes = [] } = (action.payload ?? {}) as Payload;
      if (action.type === 'RESET') {
        const formRoute = navigationState.routes.find((route) => route.key === key)!;
        const keptRoutes = [...routes.slice(0, 1), formRoute, ...routes.slice(1)];
        const state = { routes: keptRoutes, index: keptRoutes.length - 1 };
        return navigation.dispatch({ ...action, ...CommonActions.reset(state as never) });
      }
      const keys = navigationState.routes.map((route) => route.key);
      const source =
        (action.target === navigationState.key && action.source) || keys[navigationState.index]!;
      const screensAbove = keys.indexOf(source) - keys.indexOf(key);
      const opensScreen = action.type === 'NAVIGATE' && name !== tabs?.name;
      const closesSeveral = screensAbove > 0 && action.type !== 'NAVIGATE';
      if (!opensScreen && !closesSeveral) return setBlockedLeave({ action, from: navigationState });
      if (screensAbove > 0)
        navigation.dispatch({
          ...StackActions.pop(screensAbove),
          source,
          target: navigationState.key,
        });
      if (opensScreen)
        navigation.dispatch({ ...action, payload: { ...action.payload, pop: false } });
    });
  }, [isUnsaved, navigation, key]);

  return {
    isAsking,
    stay: () => setBlockedLeave(undefined),
    leave: () => {
      setBlockedLeave(undefined);
      if (blockedLeave) navigation.dispatch(blockedLeave.action);
    },
  };
}
