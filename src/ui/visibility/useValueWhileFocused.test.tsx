/*
 * Changes a MobX value while its page is focused, covered and focused again, and checks both the
 * shown text and the number of renders. The changes behind the other screen must cause no render,
 * and the return must show the latest value.
 */
import { act, screen } from '@testing-library/react-native';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { useValueWhileFocused } from './useValueWhileFocused';

test('a covered screen keeps its value until it is focused again', async () => {
  const inCart = observable.box('apple');
  let renderCount = 0;
  const Page = observer(function Page() {
    renderCount++;
    return <Text>{useValueWhileFocused(() => inCart.get())}</Text>;
  });
  // Includes hidden elements, because the page is covered during part of the test.
  const getShownText = () => screen.getByText(/./, { includeHiddenElements: true }).props.children;
  const put = (product: string) => act(async () => runInAction(() => inCart.set(product)));
  await openScreen({ Home: null, Page, FAQScreen: null }, 'Page');
  await put('pear');
  expect(getShownText()).toBe('pear');

  await act(async () => navigationRef.navigate('FAQScreen'));
  // Read after the navigation, so that renders caused by opening the screen don't count.
  const previousCount = renderCount;
  await put('plum');
  await put('peach');
  expect([getShownText(), renderCount - previousCount]).toEqual(['pear', 0]);

  await act(async () => navigationRef.goBack());
  expect(getShownText()).toBe('peach');
  // Shows that the page follows the store again, not just that it refreshed once on focus.
  await put('fig');
  expect(getShownText()).toBe('fig');
});
