/*
 * Takes a lazily loaded component through a failed download, a retry from the error boundary and a
 * second mount, and counts how often its code was requested.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { SafeErrorBoundary } from '../ui/SafeErrorBoundary';
import { lazyComponent } from './lazyComponent';

const Page = ({ title }: { title: string }) => <Text>{title}</Text>;

test('a failed download is tried again, and a finished one is drawn at once', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const load = jest.fn(async () => Page).mockRejectedValueOnce(new Error('offline'));
  const Lazy = lazyComponent(load, <Text>waiting</Text>);
  render(
    <SafeErrorBoundary fallback={(_error, retry) => <Text onPress={retry}>retry</Text>}>
      <Lazy title="page" />
    </SafeErrorBoundary>,
  );
  screen.getByText('waiting');
  fireEvent.press(await screen.findByText('retry'));
  await screen.findByText('page');

  // This mount finds the component in memory, so its text must be there without waiting. The two
  // calls of `load` are the failed one and the retry.
  render(<Lazy title="another" />);
  screen.getByText('another');
  expect(load).toHaveBeenCalledTimes(2);
});
