import { useEffect, useRef } from 'react';

/** Holds whether the screen is still open: an answer that comes later must not move the user. */
export function useMountedRef() {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
