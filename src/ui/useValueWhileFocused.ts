import { NavigationContext } from '@react-navigation/native';
import { computed, createAtom } from 'mobx';
import { useContext, useEffect, useState } from 'react';

/**
 * Reads a store value that each screen sets for itself, such as the product in the cart. While another screen covers
 * this one, returns the last value instead of the other screen's. Uses only the `read` of the first render. Use it in
 * an `observer`.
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
