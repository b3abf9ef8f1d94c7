import { useMemo } from 'react';
import { matchLoadedState } from './matchLoadedState';
import type { LoadedState } from './useLoadedState';

/** The head of a loaded list, for a row. It is undefined while the row has to wait, and empty where the list is missing. */
export const useFirstProducts = <Payload, Product>(
  state: LoadedState<Payload>,
  productsIn: (payload: Payload) => readonly Product[],
  most: number,
) =>
  // biome-ignore lint/correctness/useExhaustiveDependencies: where the products stand does not change
  useMemo(
    () =>
      matchLoadedState<Payload, Product[] | undefined>(state, {
        loaded: ({ data }) => productsIn(data).slice(0, most),
        error: () => [],
        _: () => undefined,
      }),
    [state, most],
  );
