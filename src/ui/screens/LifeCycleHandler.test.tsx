/*
 * Checks which callbacks `LifeCycleHandler` calls, and in which order, across a mount, a re-render
 * and an unmount.
 */
import { render } from '@testing-library/react-native';
import { LifeCycleHandler } from './LifeCycleHandler';

test.each([
  [
    'calls the old `onLeave` and the new `onMount`',
    false,
    ['mount 1', 'leave 1', 'mount 2', 'leave 2'],
  ],
  ['calls no callback if `withoutDependency` is set', true, ['mount 1', 'leave 2']],
])('a re-render with new callbacks %s', (_label, withoutDependency, expected) => {
  const calls: string[] = [];
  // Creates new functions on each call, as inline callbacks do. The number shows which render a
  // recorded callback came from.
  const handler = (name: number) => (
    <LifeCycleHandler
      onLeave={() => calls.push(`leave ${name}`)}
      onMount={() => calls.push(`mount ${name}`)}
      withoutDependency={withoutDependency}
    />
  );
  const { rerender, unmount } = render(handler(1));
  rerender(handler(2));
  unmount();
  expect(calls).toEqual(expected);
});
