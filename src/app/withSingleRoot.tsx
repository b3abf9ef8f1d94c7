import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ComponentType, useEffect, useLayoutEffect, useState } from 'react';

/** Each window has a number. 0 means no window. */
const windows = observable({ newestWindow: 0, shopWindow: 0 });
const change = (values: Partial<typeof windows>) =>
  runInAction(() => void Object.assign(windows, values));

/**
 * Mounts the app in only one window at a time. A link can open a second window before Android has destroyed the first
 * one. If both windows showed the app, links would no longer open after the first window has closed.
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
