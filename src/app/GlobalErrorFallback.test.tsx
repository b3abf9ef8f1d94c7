/*
 * Checks the whole path from a rendering error through the fallback's button to the recovered
 * content and the restart.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import * as appRuntime from '../platform/appRuntime';
import { ErrorBoundary } from '../ui/screens/ErrorBoundary';
import { GlobalErrorFallback } from './GlobalErrorFallback';

test('after a rendering error, the retry button restarts the app', async () => {
  // React reports errors that a boundary catches to the console, which would clutter the test
  // output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const restart = jest.spyOn(appRuntime, 'restartApp').mockResolvedValue();
  let isBroken = true;
  const Shop = () => {
    if (isBroken) throw new Error('broken');
    return <Text>상품</Text>;
  };
  render(
    <ErrorBoundary fallback={(_error, reset) => <GlobalErrorFallback resetError={reset} />}>
      <Shop />
    </ErrorBoundary>,
  );
  // Must change before the press, because the reset renders `Shop` again.
  isBroken = false;
  fireEvent.press(screen.getByText('다시 불러오기'));
  await screen.findByText('상품');
  // The restart comes from a timer that fires after the reset, so the test has to wait for it.
  await waitFor(() => expect(restart).toHaveBeenCalledTimes(1));
});
