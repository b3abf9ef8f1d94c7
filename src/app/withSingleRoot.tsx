import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useLayoutEffect, useState } from 'react';

/** By their numbers. */
const windows = observable({ newestWindow: 0, shopWindow: 0 });
const change = (values: Partial<typeof windows>) =>
  runInAction(() => void Object.assign(windows, values));

/**
 * A link can open a new window before the system has destroyed the one that the back key has closed. Both would share the
 * way to the navigation and to the links, and the end of the former shop would take it from the new one: so it ends first.
 */
export function withSingleRoot(Shop: ComponentType) {
  function ShopWindow({ number }: { number: number }) {
    useEffect(() => {
      change({ shopWindow: number });
      return () => change({ shopWindow: 0 });
    }, [number]);
    return <Shop />;
  }

  return observer(function Window() {
    const [number, setNumber] = useState(0);
    useLayoutEffect(() => {
      const windowNumber = windows.newestWindow + 1;
      change({ newestWindow: windowNumber });
      setNumber(windowNumber);
    }, []);
    const { newestWindow, shopWindow } = windows;
    const canMountShop = shopWindow === 0 || shopWindow === number;
    return number > 0 && number === newestWindow && canMountShop && <ShopWindow number={number} />;
  });
}
