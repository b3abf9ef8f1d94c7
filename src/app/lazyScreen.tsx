import { type ComponentType, useEffect, useState } from 'react';
import { ScreenLoading } from '../ui/ScreenLoading';

/**
 * A screen whose code is loaded when it is first opened. Once there it is drawn without a flash of the waiting
 * picture, and a failed download is forgotten as soon as the screen is opened or tried again.
 */
export function lazyScreen(load: () => Promise<ComponentType>): ComponentType {
  let loaded: ComponentType | undefined;
  return function LazyScreen() {
    const [Screen, setScreen] = useState(() => loaded);
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      if (loaded) return;
      load().then(
        (component) => {
          loaded = component;
          setScreen(() => component);
        },
        (error) => setFailure({ error }),
      );
    }, []);
    if (failure) throw failure.error;
    return Screen ? <Screen /> : <ScreenLoading />;
  };
}
