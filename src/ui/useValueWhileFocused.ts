import { NavigationContext } from '@react-navigation/native';
import { computed, createAtom } from 'mobx';
import { useContext, useEffect, useState } from 'react';

/**
 * Reads from a store what each screen puts there for itself, such as the product in the cart. Under another screen it
 * keeps the last value from the front: pages that nobody sees would else be drawn anew for a value that isn't theirs.
 * For observers; `read` is the one of the first drawing.
 */
export function useValueWhileFocused<Value>(read: () => Value): Value {
  const navigation = useContext(NavigationContext);
  const [{ value, focusAtom }] = useState(() => {
    const focusAtom = createAtom('in front again');
    let cached: { value: Value } | undefined;
    const value = computed(() => {
      focusAtom.reportObserved();
      if (!cached || navigation?.isFocused() !== false) cached = { value: read() };
      return cached.value;
    });
    return { value, focusAtom };
  });
  useEffect(
    () => navigation?.addListener('focus', () => focusAtom.reportChanged()),
    [navigation, focusAtom],
  );
  return value.get();
}
