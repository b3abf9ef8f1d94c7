import { act, renderHook } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/openScreen';
import { ModalStore } from '../stores/ModalStore';
import { useRetryOnReturn } from './lists/useRetryOnReturn';
import { useRetryAfterMaintenance } from './useRetryAfterMaintenance';

test.each([
  ['what failed while the shop rested loads once it is back', true, 1],
  ['what is there stays', false, 0],
])('%s', (_case, hasFailed, times) => {
  const retry = jest.fn();
  const rest = (visible: boolean) =>
    act(() => ModalStore.setMaintenanceMode({ ...ModalStore.maintenanceMode, visible }));
  renderHook(() => useRetryAfterMaintenance(hasFailed, retry));
  rest(true);
  expect(retry).not.toHaveBeenCalled();
  rest(false);
  expect(retry).toHaveBeenCalledTimes(times);
});

test.each([
  ['failed', 1],
  ['loading', 0],
])(
  'a list in the state "%s" is asked for %d times when its screen is seen again',
  async (state, times) => {
    const retry = jest.fn();
    const List = () => {
      useRetryOnReturn({ state, retry } as never);
      return null;
    };
    await openScreen({ Home: null, List, FAQScreen: null }, 'List');
    retry.mockClear();
    await act(async () => navigationRef.navigate('FAQScreen'));
    expect(retry).not.toHaveBeenCalled();
    await act(async () => navigationRef.goBack());
    expect(retry).toHaveBeenCalledTimes(times);
  },
);
