import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useLayoutEffect, useState } from 'react';

/** Numbers of React roots: the newest one, and the one that has the app mounted. 0 means none. */
const windows = observable({ newestWindow: 0, shopWindow: 0 });
const change = (values: Partial<typeof windows>) =>
  runInAction(() => void Object.assign(windows, values));

/**
 * Mounts the app in one React root at a time. After the back key has closed a window, a link can open the next one
 * before Android has destroyed the first. Both apps would share the navigation ref and the link listener, and the first
 * app would clear them when it unmounts. So the second app mounts only after that.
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
