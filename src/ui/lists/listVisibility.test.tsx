import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BlackText } from '../text/BlackText';
import { IntersectionObserverContext } from '../visibility/IntersectionObserverContext';
import { IntersectionObserverProvider } from '../visibility/IntersectionObserverProvider';
import { LazyRenderInView } from '../visibility/LazyRenderInView';
import { ViewObserver } from '../visibility/ViewObserver';
import { type PagedList, toPagedList } from './PagedList';
import { PagedListFooter } from './PagedListFooter';

/** Renders an element as if it were in a list. Returns a function that sets whether the element is visible. */
async function renderVisible(element: ReactElement) {
  const entries = new Set<(entry: { intersecting: boolean }) => void>();
  const observe: ViewObserver['observe'] = ({ onEntry }) => {
    entries.add(onEntry);
    return () => entries.delete(onEntry);
  };
  await render(
    <IntersectionObserverContext.Provider value={{ observer: { observe } as never }}>
      {element}
    </IntersectionObserverContext.Provider>,
  );
  for (const view of screen.UNSAFE_queryAllByProps({ collapsable: false }))
    if (view.props.onLayout) await act(async () => view.props.onLayout({}));
  const setVisible = (intersecting: boolean) =>
    act(async () => {
      for (const onEntry of entries) onEntry({ intersecting });
    });
  await setVisible(true);
  return setVisible;
}
const texts = () => screen.queryAllByText(/./).map(({ props }) => props.children);

test.each([
  ['still counts as visible with `once`', true, ['seen']],
  ["doesn't count as visible without `once`", false, ['not seen']],
])('after scrolling out of view, a section %s', async (_label, once, expectedTexts) => {
  const setVisible = await renderVisible(
    <LazyRenderInView
      forceRender
      once={once}
      render={({ inView }) => <BlackText text={inView ? 'seen' : 'not seen'} />}
    />,
  );
  expect(texts()).toEqual(['seen']);
  await setVisible(false);
  expect(texts()).toEqual(expectedTexts);
});

const rows = toPagedList(['사과', '배']);
test.each<[string, Partial<PagedList<string>>, string[], number]>([
  ['with more pages shows a placeholder', { state: 'more' }, ['곧 옵니다'], 1],
  ['whose next page is loading shows a placeholder', { state: 'loading' }, ['곧 옵니다'], 0],
  ['that is complete shows nothing', { state: 'end' }, [], 0],
  [
    'without rows shows a text and a button',
    { state: 'end', items: [] },
    ['없어요', '쇼핑하기'],
    0,
  ],
  [
    'whose next page failed shows a retry button',
    { state: 'failed' },
    ['불러오지 못했어요.', '다시 시도'],
    0,
  ],
])('the footer of a list %s', async (_label, list, expectedText, loadCount) => {
  const [loadMore, retry] = [jest.fn(), jest.fn()];
  await renderVisible(
    <PagedListFooter
      emptyText="없어요"
      list={{ ...rows, ...list, loadMore, retry }}
      morePlaceholder={<BlackText text="곧 옵니다" />}
      emptyAction={<BlackText text="쇼핑하기" />}
    />,
  );
  expect(texts()).toEqual(expectedText);
  expect(loadMore).toHaveBeenCalledTimes(loadCount);
  if (list.state !== 'failed') return;
  fireEvent.press(screen.getByText('다시 시도'));
  expect(retry).toHaveBeenCalledTimes(1);
});

test('observes nothing while another screen covers the list', async () => {
  let listening = 0;
  jest.spyOn(ViewObserver.prototype, 'listen').mockImplementation(() => {
    listening++;
    return () => listening--;
  });
  const list = (inView?: boolean) => () => (
    <IntersectionObserverProvider inView={inView}>{() => null}</IntersectionObserverProvider>
  );
  await openScreen({ Home: null, List: list(), Hidden: list(false), FAQScreen: null }, 'List');
  expect(listening).toBe(1);
  await act(async () => navigationRef.navigate('FAQScreen'));
  expect(listening).toBe(0);
  await act(async () => navigationRef.goBack());
  expect(listening).toBe(1);
  await act(async () => navigationRef.navigate('Hidden'));
  expect(listening).toBe(0);
});
