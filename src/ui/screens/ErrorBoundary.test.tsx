/*
 * Checks how `ErrorBoundary` contains, reports and recovers from a render error. `Section` throws
 * as long as the shared `isBroken` is set, which happens before each test.
 */
import * as Sentry from '@sentry/react-native';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ErrorBoundary } from './ErrorBoundary';

let isBroken: boolean;
function Section() {
  if (isBroken) throw new Error('no seller');
  return <Text>판매자</Text>;
}

beforeEach(() => {
  isBroken = true;
  // Hides the errors that React logs although they are caught.
  jest.spyOn(console, 'error').mockImplementation(() => {});
});

test('removes only the section that throws', () => {
  // The check inside the callback proves the order: `onError` runs before the error goes to
  // Sentry.
  const onError = jest.fn(() => expect(Sentry.captureException).not.toHaveBeenCalled());
  render(
    <>
      <Text>상품</Text>
      <ErrorBoundary onError={onError}>
        <Section />
      </ErrorBoundary>
    </>,
  );
  // `toJSON` would return an array if anything were rendered beside the product text.
  expect(screen.toJSON()).toMatchObject({ children: ['상품'] });
  expect(onError).toHaveBeenCalledTimes(1);
  expect(Sentry.addBreadcrumb).toHaveBeenCalledTimes(1);
  expect(Sentry.captureException).toHaveBeenCalledWith(new Error('no seller'));
});

test('renders the section again when the fallback calls reset', () => {
  render(
    <ErrorBoundary fallback={(_error, reset) => <Text onPress={reset}>다시 시도</Text>}>
      <Section />
    </ErrorBoundary>,
  );
  // Has to change before the press, because `reset` renders `Section` again and it would throw
  // once more.
  isBroken = false;
  fireEvent.press(screen.getByText('다시 시도'));
  expect(screen.getByText('판매자')).toBeTruthy();
});
