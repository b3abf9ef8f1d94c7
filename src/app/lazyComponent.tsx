import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

/**
 * A component whose code is loaded when it is first drawn; `waiting` stands in its place until then. Once loaded it is
 * drawn without a flash of `waiting`, and a failed download is forgotten when the component is opened or tried again.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  waiting?: ReactNode,
): ComponentType<Props> {
  let loaded: ComponentType<Props> | undefined;
  return function LazyComponent(props: Props) {
    const [Component, setComponent] = useState(() => loaded);
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      if (loaded) return;
      load().then(
        (component) => {
          loaded = component;
          setComponent(() => component);
        },
        (error) => setFailure({ error }),
      );
    }, []);
    if (failure) throw failure.error;
    return Component ? <Component {...props} /> : waiting;
  };
}
