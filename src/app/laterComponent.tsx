import { observer } from 'mobx-react-lite';
import { type ComponentType, type ReactNode, useEffect, useState } from 'react';
import { type RestOfShop, RestOfShopStore } from './RestOfShopStore';

/**
 * A component out of `restOfShop.ts`, whose code is loaded now if it is not there yet; `waiting` stands in its place
 * until then. A failed download is forgotten when the component is opened or tried again.
 */
export function laterComponent<Props extends object>(
  choose: (rest: RestOfShop) => ComponentType<Props>,
  waiting?: ReactNode,
) {
  return observer(function LaterComponent(props: Props) {
    const { rest } = RestOfShopStore;
    const [failure, setFailure] = useState<{ error: unknown }>();
    useEffect(() => {
      RestOfShopStore.load().catch((error) => setFailure({ error }));
    }, []);
    if (failure) throw failure.error;
    if (!rest) return waiting;
    const Component = choose(rest);
    return <Component {...props} />;
  });
}
