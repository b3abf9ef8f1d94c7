/*
 * Uses fake timers to check that the overlay's waiting message is absent at first and present
 * after a long wait.
 */
import { act, render, screen } from '@testing-library/react-native';
import { PaymentOverlay } from './PaymentOverlay';

test('explains after a while that the payment is still in progress', () => {
  jest.useFakeTimers();
  render(<PaymentOverlay />);
  expect(screen.queryByText('결제 진행중입니다...')).toBeNull();
  // 10,000 ms exceeds the overlay's limit of 8000 ms, and `act` applies the resulting state change
  // before the next query.
  act(() => jest.advanceTimersByTime(10_000));
  expect(screen.getByText('결제 진행중입니다...')).toBeTruthy();
  jest.useRealTimers();
});
