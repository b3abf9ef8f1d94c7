import { useRef, useState } from 'react';
import { toastFailure } from '../../stores/user/toast';

/** What a list loader offers its owner. */
export interface ListLoaderHandle {
  /** Fetches the next page, unless there is none or one is on its way. */
  loadMore: () => void;
  /** Fetches the list from its start. */
  refetch: () => void;
}

export type LoadedState<Payload> =
  | { _s: 'idle' }
  | { _s: 'loading' }
  | { _s: 'loaded'; data: Payload }
  | { _s: 'error'; error: unknown };

function useStateOfLoader<Payload>(whatIsMissing: string) {
  const [state, setState] = useState<LoadedState<Payload>>({ _s: 'idle' });
  const ref = useRef<ListLoaderHandle>(null);
  const [handlers] = useState(() => ({
    handleLoading: () => setState({ _s: 'loading' }),
    handleLoaded: (data: Payload | null) =>
      setState(
        data
          ? { _s: 'loaded', data }
          : { _s: 'error', error: new Error(`${whatIsMissing} not found`) },
      ),
    handleLoadError: (error: unknown) => {
      toastFailure();
      setState({ _s: 'error', error });
    },
  }));
  return { state, ref, ...handlers };
}

/**
 * Holds what a list loader has reported. The owner draws from `state` and gives the rest to the `LoaderSlot` around the
 * loader.
 */
export const useLoadedState = <Payload>() => useStateOfLoader<Payload>('data');
/** For loaders of products. */
export const useLoadedProductState = <Payload>() => useStateOfLoader<Payload>('products');
