import {
  CommonActions,
  type NavigationAction,
  StackActions,
  useNavigation,
  useNavigationState,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useState } from 'react';

/**
 * Actions by which a form closes itself, for example after a submission. The back button dispatches `GO_BACK` instead.
 */
const allowedActions = ['POP', 'REPLACE'];

interface Payload {
  name?: string;
  routes?: object[];
}

/**
 * Keeps the form in the calling component's screen open while `isUnsaved`.
 * - If another screen opens, the form stays open below it.
 * - Going back and returning to the tabs are blocked at first. `isAsking` becomes `true`, and the caller asks the user
 *   whether to `stay` or to `leave`. Another screen may cover the form at that moment.
 */
export function useUnsavedForm(isUnsaved: boolean) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const [blockedLeave, setBlockedLeave] = useState<{ action: NavigationAction; from: object }>();
  // Asks only while no other screen has opened since the attempt to leave. For example, a link may first close all
  // screens and then open one. The form then stays open below the new screen.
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
      // If a screen above closes several screens, for example after a submission, the form stays open.
      const closesSeveral = screensAbove > 0 && action.type !== 'NAVIGATE';
      // Screens above the form stay open as well, in case the user chooses to stay.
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
