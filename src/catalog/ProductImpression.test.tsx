/*
 * Checks when `InView` and `ProductImpression` report visibility, without any real scrolling. A
 * fake observer captures the callback that the view registers, and the tests call it directly
 * while fake timers advance the clock. Each step therefore sets a visibility and the time for
 * which it lasts.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { IntersectionObserverContext } from '../ui/visibility/IntersectionObserverContext';
import { InView } from '../ui/visibility/InView';
import type { ViewObserver } from '../ui/visibility/ViewObserver';
import { ProductImpression } from './ProductImpression';

// Fake timers must be on before a view renders, so that the delays it starts can be advanced by
// hand.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Renders a view under the fake observer and fires the layout event that a device would send. The
 * view needs `testID="view"`, or the lookup throws.
 */
async function renderInside(view: React.ReactElement) {
  // Does nothing until the view calls `observe`, which swaps in its own `onEntry`.
  let reportEntry = (_entry: { intersecting: boolean }) => {};
  const observe = ({ onEntry }: { onEntry: typeof reportEntry }) => {
    reportEntry = onEntry;
    return () => {};
  };
  const observer = { observe } as unknown as ViewObserver;
  const wrap = (child: React.ReactElement) => (
    <IntersectionObserverContext.Provider value={{ observer }}>
      {child}
    </IntersectionObserverContext.Provider>
  );
  const { rerender, unmount } = await render(wrap(view));
  await fireEvent(screen.getByTestId('view'), 'layout', {});
  return {
    unmount,
    // Wraps the new element in the same provider, so React updates the mounted view instead of
    // replacing it, as happens when a list recycles a row.
    rerenderWith: (element: React.ReactElement) => rerender(wrap(element)),
    setVisible: (intersecting: boolean, milliseconds: number) =>
      act(async () => {
        reportEntry({ intersecting });
        jest.advanceTimersByTime(milliseconds);
      }),
  };
}

test('reports an element only after it was visible for `minimumViewTime`', async () => {
  const impressions: string[] = [];
  const view = await renderInside(
    <InView
      minimumViewTime={150}
      onInView={() => impressions.push('in')}
      onLeaveView={() => impressions.push('out')}
      testID="view"
    />,
  );
  // 100 ms is short of the 150 ms minimum, so neither entering nor leaving is reported.
  await view.setVisible(true, 100);
  await view.setVisible(false, 1000);
  expect(impressions).toEqual([]);
  await view.setVisible(true, 200);
  await view.setVisible(false, 0);
  expect(impressions).toEqual(['in', 'out']);
  // Unmounting 100 ms into the wait must cancel the report, even though all timers then run.
  await view.setVisible(true, 100);
  await view.unmount();
  jest.runAllTimers();
  expect(impressions).toEqual(['in', 'out']);
});

test('reports a product once each time it becomes visible, even in a recycled view', async () => {
  const impressions: string[] = [];
  const tile = (product: string) => (
    <ProductImpression
      data={{ product }}
      onImpression={(data) => impressions.push(data.product)}
      testID="view"
    />
  );
  const view = await renderInside(tile('apple'));
  await view.setVisible(true, 200);
  // The second entry for the same product adds nothing. Changing to "pear" without leaving reports
  // again, and so does leaving and coming back, hence "pear" twice.
  await view.setVisible(true, 200);
  await view.rerenderWith(tile('pear'));
  await view.setVisible(true, 200);
  await view.setVisible(false, 0);
  await view.setVisible(true, 200);
  expect(impressions).toEqual(['apple', 'pear', 'pear']);
});
