import { useEffect, useRef } from 'react';

/**
 * Returns a ref whose value is `true` while the component is mounted. Check the ref before you navigate after a
 * request.
 */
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
