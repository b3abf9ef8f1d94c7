import { act, screen } from '@testing-library/react-native';
import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/openScreen';
import { useFocusedValue } from './useFocusedValue';

test('a covered screen keeps its last value and is not drawn for another, until it is in front again', async () => {
  const inCart = observable.box('apple');
  let drawings = 0;
  const Page = observer(function Page() {
    drawings++;
    return <Text>{useFocusedValue(() => inCart.get())}</Text>;
  });
  const shown = () => screen.getByText(/./, { includeHiddenElements: true }).props.children;
  const put = (product: string) => act(async () => runInAction(() => inCart.set(product)));
  await openScreen({ Home: null, Page, FAQScreen: null }, 'Page');
  await put('pear');
  expect(shown()).toBe('pear');

  await act(async () => navigationRef.navigate('FAQScreen'));
  const before = drawings;
  await put('plum');
  await put('peach');
  expect([shown(), drawings - before]).toEqual(['pear', 0]);

  await act(async () => navigationRef.goBack());
  expect(shown()).toBe('peach');
  await put('fig');
  expect(shown()).toBe('fig');
});
