import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

/**
 * A component whose code is loaded when it is first drawn, or earlier by `preload`; `waiting` stands in its place until
 * then. Once loaded it is drawn without a flash of `waiting`, and a failed download is forgotten when the component is
 * opened or tried again.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  waiting?: ReactNode,
) {
  let loaded: ComponentType<Props> | undefined;
  const preload = async () => {
    loaded = await load();
  };

  function LazyComponent(props: Props) {
    const [state, setState] = useState<{ failure?: { error: unknown } }>({});
    useEffect(() => {
      if (loaded) return;
      preload().then(
        () => setState({}),
        (error) => setState({ failure: { error } }),
      );
    }, []);
    if (state.failure) throw state.failure.error;
    const Component = loaded;
    return Component ? <Component {...props} /> : waiting;
  }
  return Object.assign(LazyComponent, { preload });
}
