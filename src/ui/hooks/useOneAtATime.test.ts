import { act, renderHook } from '@testing-library/react-native';
import { useOneAtATime } from './useOneAtATime';

test('ignores the second tap of a double tap', async () => {
  const { result } = await renderHook(useOneAtATime);
  const run = (task: () => unknown) => result.current[1](task);
  let rejectTask = (_error: Error) => {};
  const task = jest.fn(() => new Promise((_, reject) => (rejectTask = reject)));
  let first: Promise<unknown> | undefined;
  await act(async () => {
    first = run(task);
    run(task);
  });
  expect(task).toHaveBeenCalledTimes(1);
  expect(result.current[0]).toBe(true);

  await act(async () => {
    rejectTask(new Error('offline'));
    await expect(first).rejects.toThrow('offline');
  });
  expect(result.current[0]).toBe(false);
  await act(async () => run(async () => task.mockClear()));
  expect(task).not.toHaveBeenCalled();
  await act(async () => void run(task));
  expect(task).toHaveBeenCalledTimes(1);
});
