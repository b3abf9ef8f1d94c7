import { useEffect, useRef } from 'react';

/** Reports each new value after the first. */
export function useStateChanged<Value>(value: Value, onChange: (value: Value) => void) {
  const latest = useRef(onChange);
  latest.current = onChange;
  const seen = useRef(value);
  useEffect(() => {
    if (Object.is(value, seen.current)) return;
    seen.current = value;
    latest.current(value);
  }, [value]);
}
