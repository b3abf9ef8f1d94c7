import { useEffect, useRef } from 'react';

/** Returns a ref that tells whether the component is still mounted. Check it before you navigate after a request. */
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
