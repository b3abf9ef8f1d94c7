import { useEffect, useRef } from 'react';

/** Holds whether the screen is still open: an answer that comes later must not move the user. */
export function useMountedRef() {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
