import { NavigationContext } from '@react-navigation/native';
import { computed, createAtom } from 'mobx';
import { useContext, useEffect, useState } from 'react';

/** Ignores changes of the store value while another screen is open. Use this hook in an `observer`. */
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
