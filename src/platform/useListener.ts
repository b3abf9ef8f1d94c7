import { useEffect, useRef } from 'react';

/** Subscribes while `active` is true. Events reach the listener of the latest render. */
export function useListener<Listener extends () => unknown>(
  subscribe: (listener: Listener) => () => void,
  listener: Listener,
  active: boolean,
) {
  const latest = useRef(listener);
  latest.current = listener;
  useEffect(
    () => (active ? subscribe((() => latest.current()) as Listener) : undefined),
    [subscribe, active],
  );
}
