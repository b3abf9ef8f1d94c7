import { AppState, type AppStateStatus } from 'react-native';
import { installUpdateAfterPause } from './updates';

test('an update starts after one long pause, not after several short ones', () => {
  let tellState = (_state: AppStateStatus) => {};
  const listen = jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    tellState = listener as typeof tellState;
    return { remove: () => {} } as ReturnType<typeof AppState.addEventListener>;
  });
  const now = jest.spyOn(Date, 'now');
  const restart = jest.fn();
  const tellStateAt = (minute: number, state: AppStateStatus) => {
    now.mockReturnValue(minute * 60_000);
    tellState(state);
  };

  // Every return to the application checks for an update anew.
  for (let check = 0; check < 3; check++) installUpdateAfterPause(10 * 60_000, restart);
  expect(listen).toHaveBeenCalledTimes(1);

  tellStateAt(1, 'background');
  tellStateAt(6, 'active');
  tellStateAt(7, 'background');
  tellStateAt(12, 'active');
  expect(restart).not.toHaveBeenCalled();
  tellStateAt(20, 'inactive');
  tellStateAt(21, 'background');
  tellStateAt(30, 'active');
  expect(restart).toHaveBeenCalledTimes(1);
});
