import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { IntersectionObserverContext } from '../ui/lists/IntersectionObserverContext';
import { InView } from '../ui/lists/InView';
import type { ViewObserver } from '../ui/lists/ViewObserver';
import { ProductImpression } from './ProductImpression';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Draws the view in a list whose observer says what the test says. */
async function openIn(view: React.ReactElement) {
  let tell = (_entry: { intersecting: boolean }) => {};
  const observe = ({ onEntry }: { onEntry: typeof tell }) => {
    tell = onEntry;
    return () => {};
  };
  const observer = { observe } as unknown as ViewObserver;
  const drawn = (child: React.ReactElement) => (
    <IntersectionObserverContext.Provider value={{ observer }}>
      {child}
    </IntersectionObserverContext.Provider>
  );
  const { rerender, unmount } = await render(drawn(view));
  await fireEvent(screen.getByTestId('view'), 'layout', {});
  return {
    unmount,
    change: (changed: React.ReactElement) => rerender(drawn(changed)),
    see: (intersecting: boolean, milliseconds: number) =>
      act(async () => {
        tell({ intersecting });
        jest.advanceTimersByTime(milliseconds);
      }),
  };
}

test('a view counts as in sight only after its time', async () => {
  const heard: string[] = [];
  const view = await openIn(
    <InView
      minimumViewTime={150}
      onInView={() => heard.push('in')}
      onLeaveView={() => heard.push('out')}
      testID="view"
    />,
  );
  await view.see(true, 100);
  await view.see(false, 1000);
  expect(heard).toEqual([]);
  await view.see(true, 200);
  await view.see(false, 0);
  expect(heard).toEqual(['in', 'out']);
  await view.see(true, 100);
  await view.unmount();
  jest.runAllTimers();
  expect(heard).toEqual(['in', 'out']);
});

test('a product is told of once for each time it comes, in whichever view it is drawn', async () => {
  const heard: string[] = [];
  const tile = (product: string) => (
    <ProductImpression
      data={{ product }}
      onImpression={(data) => heard.push(data.product)}
      testID="view"
    />
  );
  const view = await openIn(tile('apple'));
  await view.see(true, 200);
  await view.see(true, 200);
  await view.change(tile('pear'));
  await view.see(true, 200);
  await view.see(false, 0);
  await view.see(true, 200);
  expect(heard).toEqual(['apple', 'pear', 'pear']);
});
