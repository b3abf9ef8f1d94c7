import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useLayoutEffect, useState } from 'react';

/** By their numbers. */
const windows = observable({ newest: 0, withShop: 0 });
const change = (values: Partial<typeof windows>) =>
  runInAction(() => void Object.assign(windows, values));

/**
 * A link can open a new window before the system has destroyed the one that the back key has closed. Both would share the
 * way to the navigation and to the links, and the end of the former shop would take it from the new one: so it ends first.
 */
export function withSingleRoot(Shop: ComponentType) {
  function ShopOf({ number }: { number: number }) {
    useEffect(() => {
      change({ withShop: number });
      return () => change({ withShop: 0 });
    }, [number]);
    return <Shop />;
  }

  return observer(function Window() {
    const [number, setNumber] = useState(0);
    useLayoutEffect(() => {
      const mine = windows.newest + 1;
      change({ newest: mine });
      setNumber(mine);
    }, []);
    const { newest, withShop } = windows;
    const isFree = withShop === 0 || withShop === number;
    return number > 0 && number === newest && isFree && <ShopOf number={number} />;
  });
}
