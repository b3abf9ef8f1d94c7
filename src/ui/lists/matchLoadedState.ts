import type { LoadedState } from './useLoadedState';

type Tag = LoadedState<unknown>['_s'];

type Handlers<Payload, Result> = {
  [State in Tag]?: (state: Extract<LoadedState<Payload>, { _s: State }>) => Result;
} & {
  /** For every state without a handler of its own. */
  _: (state: LoadedState<Payload>) => Result;
};

/** What the owner of a list loader makes of its state. */
export function matchLoadedState<Payload, Result>(
  state: LoadedState<Payload>,
  handlers: Handlers<Payload, Result>,
): Result {
  const handle = (handlers[state._s] ?? handlers._) as (state: LoadedState<Payload>) => Result;
  return handle(state);
}
