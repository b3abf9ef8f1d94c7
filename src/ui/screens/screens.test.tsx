import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AccessibilityInfo, DeviceEventEmitter, View } from 'react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { press } from '../../platform/pressInTest';
import { useAndroidBack } from '../hooks/useAndroidBack';
import { useAnnounceTitle } from '../hooks/useAnnounceTitle';
import { useFocusCheck } from '../hooks/useFocusCheck';
import { BottomBar, BottomBarStore } from './BottomBar';
import { BottomSpacer } from './BottomSpacer';
import { ScreenMessage } from './ScreenMessage';

const leaveFor = (name: string) => act(async () => navigationRef.navigate(name));
const goBack = () => act(async () => navigationRef.goBack());

test('useAndroidBack handles the back key only while the screen is focused and has a handler', async () => {
  const handleBackKey = jest.fn(() => true);
  let setIsAsking = (_isAsking: boolean) => {};
  const Form = () => {
    const [isAsking, set] = useState(true);
    setIsAsking = set;
    useAndroidBack(isAsking ? handleBackKey : null);
    return null;
  };
  await openScreen({ Home: null, Form, FAQScreen: null });
  await leaveFor('Form');
  const pressBackKey = () => act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  await pressBackKey();
  expect(handleBackKey).toHaveBeenCalledTimes(1);
  await leaveFor('FAQScreen');
  await pressBackKey();
  await goBack();
  expect(handleBackKey).toHaveBeenCalledTimes(1);
  await act(async () => setIsAsking(false));
  await pressBackKey();
  expect(handleBackKey).toHaveBeenCalledTimes(1);
});

test('BottomSpacer makes room for floating elements that are higher than the bottom bar', async () => {
  const Checkout = () => (
    <>
      <View testID="list">
        <BottomSpacer />
      </View>
      <BottomBar>
        <View testID="buttons" />
      </BottomBar>
    </>
  );
  await openScreen({ Home: null, Checkout, FAQScreen: null }, 'Checkout');
  const layout = { height: 64 };
  fireEvent(screen.getByTestId('buttons'), 'layout', { nativeEvent: { layout } });
  expect(BottomBarStore.bar).toEqual(layout);
  act(() => BottomBarStore.setFloating({ height: 64 }));
  expect(screen.getByTestId('list')).toBeEmptyElement();
  act(() => BottomBarStore.setFloating({ height: 100 }));
  expect(screen.getByTestId('list')).not.toBeEmptyElement();
  await leaveFor('FAQScreen');
  expect(BottomBarStore.bar).toEqual({ height: 0 });
});

test('ScreenMessage has no back button on the first screen', async () => {
  const retry = jest.fn();
  const Failed = () => <ScreenMessage onRetry={retry} text="잠시 후" title="실패했어요" />;
  await openScreen({ Home: null, Failed }, 'Failed');
  fireEvent.press(screen.getByText('다시 시도'));
  expect(retry).toHaveBeenCalledTimes(1);
  await press('돌아가기');
  expect(getScreenNames()).toEqual(['Home']);
  screen.unmount();
  await openScreen({ Failed });
  expect(screen.queryByText('돌아가기')).toBeNull();
});

test('useAnnounceTitle announces a new title only while the screen is focused', async () => {
  const speaking = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  let setTitle = (_title: string) => {};
  const Coupons = () => {
    const [title, set] = useState('쿠폰함');
    setTitle = set;
    useAnnounceTitle(title);
    return null;
  };
  await openScreen({ Home: null, Coupons, FAQScreen: null }, 'Coupons');
  await leaveFor('FAQScreen');
  await act(async () => setTitle('지난 쿠폰'));
  expect(speaking.mock.calls).toEqual([['쿠폰함']]);
  await goBack();
  expect(speaking.mock.calls).toEqual([['쿠폰함'], ['지난 쿠폰']]);
});

test('the function from useFocusCheck returns true only for a mounted component on a focused screen', async () => {
  let isInFront = () => false;
  const Coupons = () => {
    isInFront = useFocusCheck();
    return null;
  };
  await openScreen({ Home: null, Coupons, FAQScreen: null }, 'Coupons');
  const focusStates = [isInFront()];
  await leaveFor('FAQScreen');
  focusStates.push(isInFront());
  await goBack();
  focusStates.push(isInFront());
  await goBack();
  focusStates.push(isInFront());
  expect(focusStates).toEqual([true, false, true, false]);
  // An unmounted component doesn't count as focused.
  const { result, unmount } = renderHook(useFocusCheck);
  unmount();
  expect(result.current()).toBe(false);
});
