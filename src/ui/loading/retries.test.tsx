import { act, renderHook, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { ModalStore } from '../../stores/ModalStore';
import { createRetryingLoader, retryFailedLoads } from '../../stores/sync/retryingLoader';
import { useRetryOnFocus } from '../lists/useRetryOnFocus';
import { SectionBoundary, useFetchKey } from '../screens/SectionBoundary';
import { useLoadOnFocus } from './useLoadOnFocus';
import { getRetryCount, retryFailedQueries, useSharedRetry } from './useSharedRetry';

const rest = (visible: boolean) =>
  act(() => ModalStore.setMaintenanceMode({ ...ModalStore.maintenanceMode, visible }));
function renderRetry(hasFailed: boolean) {
  const retry = jest.fn();
  const retriesBefore = getRetryCount();
  const { rerender, unmount } = renderHook(
    (props: { hasFailed: boolean }) => useSharedRetry(props.hasFailed, retry, retriesBefore),
    { initialProps: { hasFailed } },
  );
  return { retry, unmountHook: unmount, setFailed: () => rerender({ hasFailed: true }) };
}

test.each([
  ['retries a failed request when maintenance mode ends', true, 1],
  ['does not repeat a successful request when maintenance mode ends', false, 0],
])('%s', (_label, hasFailed, retryCount) => {
  const { retry } = renderRetry(hasFailed);
  rest(true);
  expect(retry).not.toHaveBeenCalled();
  rest(false);
  expect(retry).toHaveBeenCalledTimes(retryCount);
});

test('does not retry after the component has unmounted', () => {
  const { retry, unmountHook } = renderRetry(true);
  unmountHook();
  rest(true);
  rest(false);
  expect(retry).not.toHaveBeenCalled();
});

test('retries a failed request if maintenance mode ended while the request was in flight', () => {
  const { retry, setFailed } = renderRetry(false);
  rest(true);
  rest(false);
  setFailed();
  expect(retry).toHaveBeenCalledTimes(1);
  const later = renderRetry(false);
  later.setFailed();
  expect(later.retry).not.toHaveBeenCalled();
});

test.each([
  ['retries a failed list', 'failed', 1],
  ['does not reload a loading list', 'loading', 0],
])('when the user returns to a screen, useRetryOnFocus %s', async (_label, state, retryCount) => {
  const retry = jest.fn();
  const List = () => {
    useRetryOnFocus({ state, retry } as never);
    return null;
  };
  await openScreen({ Home: null, List, FAQScreen: null }, 'List');
  retry.mockClear();
  await act(async () => navigationRef.navigate('FAQScreen'));
  expect(retry).not.toHaveBeenCalled();
  await act(async () => navigationRef.goBack());
  expect(retry).toHaveBeenCalledTimes(retryCount);
});

test('useLoadOnFocus reports success after an automatic retry', async () => {
  const request = jest.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce([]);
  const load = createRetryingLoader(request);
  const states = new Set<string>();
  const Screen = () => {
    states.add(useLoadOnFocus(load).state);
    return null;
  };
  await openScreen({ Screen });
  await waitFor(() => expect([...states]).toEqual(['awaited', 'failed']));
  await act(async () => retryFailedLoads());
  expect([...states]).toEqual(['awaited', 'failed', 'came']);
});

test('useLoadOnFocus ignores a failed reload after a successful load', async () => {
  const request = jest.fn().mockResolvedValueOnce(undefined).mockResolvedValueOnce({ status: 200 });
  let loader!: ReturnType<typeof useLoadOnFocus>;
  const Screen = () => {
    loader = useLoadOnFocus(request);
    return null;
  };
  await openScreen({ Screen });
  await waitFor(() => expect(loader.state).toBe('failed'));
  await act(() => loader.load());
  expect(loader.state).toBe('came');
  await act(() => loader.load());
  expect(request).toHaveBeenCalledTimes(3);
  expect(loader.state).toBe('came');
});

test('retryFailedQueries retries a failed section', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  let refusedAttempt: number | undefined;
  const Section = () => {
    const attempt = useFetchKey();
    refusedAttempt ??= attempt;
    if (attempt === refusedAttempt) throw new Error('refused');
    return <Text>오늘의 특가</Text>;
  };
  await openScreen({
    Screen: () => (
      <SectionBoundary>
        <Section />
      </SectionBoundary>
    ),
  });
  expect(screen.queryByText('오늘의 특가')).toBeNull();
  await act(async () => retryFailedQueries());
  expect(screen.getByText('오늘의 특가')).toBeVisible();
});
