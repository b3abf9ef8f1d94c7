/*
 * Checks that a deferred component shows its fallback, passes a failed download to the error
 * boundary and recovers on a retry. The last part relies on the first: the bundle is in the shared
 * store by then.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { press } from '../platform/pressInTest';
import { SafeErrorBoundary } from '../ui/screens/SafeErrorBoundary';
import { createDeferredComponent } from './createDeferredComponent';

const mockDownload = jest.fn();
// Jest keeps no module if this factory throws, so the next import calls it again. The name has to
// start with `mock` to be allowed in here.
jest.mock('./deferredBundle', () => mockDownload());

test('a retry loads the bundle after a failed download', async () => {
  // React logs errors that a boundary catches, which would clutter the test output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  mockDownload.mockImplementationOnce(() => {
    throw new Error('offline');
  });
  mockDownload.mockReturnValue({
    LoginScreen: () => <Text>page</Text>,
    SearchScreen: () => <Text>another</Text>,
  });
  const DeferredLogin = createDeferredComponent((rest) => rest.LoginScreen, <Text>waiting</Text>);
  render(
    <SafeErrorBoundary fallback={(_error, retry) => <Text onPress={retry}>retry</Text>}>
      <DeferredLogin />
    </SafeErrorBoundary>,
  );
  screen.getByText('waiting');
  await press('retry');
  await screen.findByText('page');

  const Another = createDeferredComponent((rest) => rest.SearchScreen);
  render(<Another />);
  // Doesn't wait, which proves that a loaded bundle is used in the first render.
  screen.getByText('another');
});
