import { renderHook } from '@testing-library/react-native';
import { useDebounce } from './useDebounce';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('runs only the last call of a burst', () => {
  const ran: string[] = [];
  const { result, unmount } = renderHook(useDebounce);
  const type = (text: string) => result.current(() => ran.push(text), 300);
  type('사');
  jest.advanceTimersByTime(200);
  type('사과');
  jest.advanceTimersByTime(400);
  type('사과즙');
  unmount();
  jest.advanceTimersByTime(400);
  expect(ran).toEqual(['사과']);
});
