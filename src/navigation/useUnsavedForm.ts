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
  const [asked, setAsked] = useState<{ way: NavigationAction; from: object }>();
  // Whatever has opened since, such as the second step of a link, leaves the form below it: nobody has to answer.
  const isAsking = useNavigationState((now) => asked !== undefined && asked.from === now);

  useEffect(() => {
    if (!isUnsaved) return;
    return navigation.addListener('beforeRemove', (event) => {
      const { action: way } = event.data;
      if (way.source === key && allowedActions.includes(way.type)) return;
      event.preventDefault();
      const now = navigation.getState()!;
      const [tabs] = now.routes;
      const { name, routes = [] } = (way.payload ?? {}) as Payload;
      if (way.type === 'RESET') {
        const own = now.routes.find((route) => route.key === key)!;
        const kept = [...routes.slice(0, 1), own, ...routes.slice(1)];
        const state = { routes: kept, index: kept.length - 1 };
        return navigation.dispatch({ ...way, ...CommonActions.reset(state as never) });
      }
      const keys = now.routes.map((route) => route.key);
      const source = (way.target === now.key && way.source) || keys[now.index]!;
      const above = keys.indexOf(source) - keys.indexOf(key);
      const leadsOn = way.type === 'NAVIGATE' && name !== tabs?.name;
      // A screen above that closes more than itself, such as after a submission, doesn't mean this one.
      const closesMore = above > 0 && way.type !== 'NAVIGATE';
      // Whoever stays keeps what lies above as well.
      if (!leadsOn && !closesMore) return setAsked({ way, from: now });
      if (above > 0) navigation.dispatch({ ...StackActions.pop(above), source, target: now.key });
      if (leadsOn) navigation.dispatch({ ...way, payload: { ...way.payload, pop: false } });
    });
  }, [isUnsaved, navigation, key]);

  return {
    isAsking,
    stay: () => setAsked(undefined),
    leave: () => {
      setAsked(undefined);
      if (asked) navigation.dispatch(asked.way);
    },
  };
}
