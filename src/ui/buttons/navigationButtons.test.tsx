/*
 * Checks that buttons with a fixed destination really navigate there. Each row renders its element
 * as a page, presses the button by its accessible name and compares the current route.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BasicHeaderWithSearchButton } from '../screens/BasicHeaderWithSearchButton';
import { GoShoppingButton } from './GoShoppingButton';

test.each<[string, ReactElement, object]>([
  [
    '쇼핑하러 가기',
    <GoShoppingButton key="" />,
    { name: 'MainBottomTabNavigator', params: { screen: 'MainALargeCategoryTabNavigator' } },
  ],
  ['검색', <BasicHeaderWithSearchButton key="" title="카테고리" />, { name: 'SearchScreen' }],
])('the button "%s" opens its screen', async (name, element, target) => {
  // The target screens have to be listed here too, so that the navigator knows their names.
  await openScreen({ Page: () => element, MainBottomTabNavigator: null, SearchScreen: null });
  await act(async () => fireEvent.press(screen.getByRole('button', { name })));
  // `toMatchObject` ignores additional fields of the route, such as its `key`.
  expect(navigationRef.getCurrentRoute()).toMatchObject(target);
});
