import {
  CommonActions,
  type NavigationAction,
  StackActions,
  useNavigation,
  useNavigationState,
  useRoute,
} from '@react-navigation/native';
import { useEffect, useState } from 'react';

/** By these a form goes of its own accord, such as after a submission. The way back says `GO_BACK`. */
const allowedActions = ['POP', 'REPLACE'];

interface Payload {
  name?: string;
  routes?: object[];
}

/**
 * Keeps the screen that this is drawn in, whatever leads away from it, while `isUnsaved`. What would have closed it closes
 * only what lies above. What somebody opens lies on top then, also where `navigate` would have returned to a screen below
 * or a reset would have cleared all. Nothing can lie over the tabs and the way back: `isAsking` tells that the user has to
 * say whether to `stay` or to `leave`, perhaps on a screen above. Until then nothing closes.
 */
export function useUnsavedForm(isUnsaved: boolean) {
  const navigation = useNavigation();
  const { key } = useRoute();
  const [blockedLeave, setBlockedLeave] = useState<{ action: NavigationAction; from: object }>();
  // Whatever has opened since, such as the second step of a link, leaves the form below it: nobody has to answer.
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
      // A screen above that closes more than itself, such as after a submission, doesn't mean this one.
      const closesSeveral = screensAbove > 0 && action.type !== 'NAVIGATE';
      // Whoever stays keeps what lies above as well.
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
