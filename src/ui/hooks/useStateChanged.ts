import { useEffect, useRef } from 'react';

export function useStateChanged<Value>(value: Value, onChange: (value: Value) => void) {
  const latestOnChange = useRef(onChange);
  latestOnChange.current = onChange;
  const previousValue = useRef(value);
  useEffect(() => {
    if (Object.is(value, previousValue.current)) return;
    previousValue.current = value;
    latestOnChange.current(value);
  }, [value]);
}
