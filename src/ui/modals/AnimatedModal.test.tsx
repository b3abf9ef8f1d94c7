import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { Alert, Animated, Modal, Text } from 'react-native';
import { mainStack } from '../../navigation/mainStack';
import { navigationRef } from '../../navigation/navigationRef';
import { alert } from '../../platform/dialogs';
import { ModalStore } from '../../stores/ModalStore';
import { AnimatedModal } from './AnimatedModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

const show = () => act(() => screen.UNSAFE_getByType(Modal).props.onShow());

/** Shows an address modal. A tap closes this modal and opens a coupon modal. */
function Owner({ onClose = () => {} }: { onClose?: () => void }) {
  const [open, setOpen] = useState('address');
  const closeLayer = () => {
    onClose();
    setOpen('');
  };
  const showCoupons = () => {
    expect(screen.queryByText('배송지')).toBeNull();
    setOpen('coupons');
  };
  return (
    <>
      <AnimatedModal name="address" onClose={closeLayer} style={{}} visible={open === 'address'}>
        {({ close }) => open && <Text onPress={() => close(showCoupons)}>배송지</Text>}
      </AnimatedModal>
      <AnimatedModal name="coupons" onClose={closeLayer} style={{}} visible={open === 'coupons'}>
        {() => <Text>쿠폰</Text>}
      </AnimatedModal>
      <Text onPress={() => setOpen('')}>밖에서 닫기</Text>
    </>
  );
}

test('opens the next modal only after the first has closed', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  fireEvent.press(screen.getByText('배송지'));
  advanceTime(600);
  expect(screen.getByText('쿠폰')).toBeTruthy();
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('ignores a second tap while the modal is closing', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  show();
  const { onPress } = screen.getByText('배송지').props;
  act(() => {
    onPress();
    onPress();
  });
  // The closing animation continues.
  screen.getByText('배송지');
  advanceTime(600);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('closes with the back key', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  advanceTime(600);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('배송지')).toBeNull();
});

test('does not call onClose when the parent hides the modal', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  show();
  fireEvent.press(screen.getByText('밖에서 닫기'));
  expect(screen.getByText('배송지')).toBeTruthy();
  advanceTime(600);
  expect(screen.queryByText('배송지')).toBeNull();
  expect(onClose).not.toHaveBeenCalled();
});

test('unmounts at once if the parent hides the modal before `onShow`', () => {
  const layer = (visible: boolean) => (
    <AnimatedModal name="layer" style={{}} visible={visible}>
      {() => <Text>쿠폰</Text>}
    </AnimatedModal>
  );
  render(layer(true));
  screen.rerender(layer(false));
  expect(screen.queryByText('쿠폰')).toBeNull();
});

test('stays open if the parent reopens the modal as the closing animation ends', () => {
  const OpenedAgain = ({ visible }: { visible: boolean }) => {
    // Ends the closing animation at the moment when `visible` becomes true again.
    useLayoutEffect(() => {
      if (visible) jest.advanceTimersByTime(600);
    }, [visible]);
    return (
      <AnimatedModal name="layer" style={{}} visible={visible}>
        {() => <Text>쿠폰</Text>}
      </AnimatedModal>
    );
  };
  render(<OpenedAgain visible />);
  show();
  screen.rerender(<OpenedAgain visible={false} />);
  screen.rerender(<OpenedAgain visible />);
  advanceTime(600);
  screen.getByText('쿠폰');
});

const Root = createNativeStackNavigator();
const Main = createNativeStackNavigator();

describe.each([
  ['inside a screen', true],
  ['outside all screens', false],
])('a modal %s', (_label, isInScreen) => {
  const includeHidden = { includeHiddenElements: true };
  const isShown = () => screen.queryByText('배송지', includeHidden) !== null;
  const cover = () => act(async () => mainStack.push('FAQScreen'));
  const goBack = () => act(async () => navigationRef.goBack());
  const close = (tap: () => void) => act(async () => tap());
  const onClose = jest.fn();
  beforeEach(async () => {
    const Shop = () => {
      const [isOpen, setIsOpen] = useState(false);
      useEffect(() => setIsOpen(true), []);
      const owner = isOpen && <Owner onClose={onClose} />;
      return (
        <>
          <Main.Navigator>
            <Main.Screen name="Home">{() => isInScreen && owner}</Main.Screen>
            <Main.Screen name="FAQScreen">{() => null}</Main.Screen>
          </Main.Navigator>
          {!isInScreen && owner}
        </>
      );
    };
    render(
      <NavigationContainer ref={navigationRef}>
        <Root.Navigator>
          <Root.Screen component={Shop} name="MainStackNavigator" />
        </Root.Navigator>
      </NavigationContainer>,
    );
    show();
  });

  test('is hidden while another screen is open', async () => {
    await cover();
    expect(isShown()).toBe(false);
    await goBack();
    expect(isShown()).toBe(true);
    expect(onClose).not.toHaveBeenCalled();
  });

  test('stays hidden while an alert is open', async () => {
    await cover();
    const show = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
    alert('잠시 후 다시 시도해주세요.');
    await goBack();
    expect(isShown()).toBe(false);
    await close(() => show.mock.lastCall![2]![0]!.onPress!());
    expect(isShown()).toBe(true);
  });

  test.each([
    ['before', [close, cover]],
    ['after', [cover, close]],
  ])('stays closed if the user closes it %s another screen opens', async (_label, steps) => {
    const { onPress } = screen.getByText('배송지').props;
    for (const step of steps) await step(onPress);
    advanceTime(600);
    expect(onClose).toHaveBeenCalledTimes(1);
    await goBack();
    expect(isShown()).toBe(false);
  });
});

test('no further modal opens while the user has to update the app', () => {
  const layers = (isSecondOpen: boolean) => (
    <>
      <AnimatedModal name="first" style={{}} visible>
        {() => <Text>쿠폰</Text>}
      </AnimatedModal>
      <AnimatedModal name="second" style={{}} visible={isSecondOpen}>
        {() => <Text>광고</Text>}
      </AnimatedModal>
    </>
  );
  render(layers(false));
  act(() => ModalStore.setIsUpdateRequired(true));
  screen.rerender(layers(true));
  screen.getByText('쿠폰');
  expect(screen.queryByText('광고')).toBeNull();
  act(() => ModalStore.setIsUpdateRequired(false));
  screen.getByText('광고');
});

test.each([
  ['closes the modal, then calls onTapOutside', true, ['closed', 'next']],
  ['does nothing if closeOnTapOutside is false', false, []],
])('a tap outside %s', (_label, closeOnTapOutside, expected) => {
  const events: string[] = [];
  render(
    <AnimatedModal
      closeOnTapOutside={closeOnTapOutside}
      name="question"
      onClose={() => events.push('closed')}
      onTapOutside={() => events.push('next')}
      style={{}}
      visible
    >
      {() => <Text>질문</Text>}
    </AnimatedModal>,
  );
  const tapOutside = () =>
    act(() => screen.UNSAFE_getAllByType(Animated.View)[0]!.props.onResponderRelease());
  show();
  // The modal ignores this tap, because it isn't fully open yet.
  tapOutside();
  advanceTime(600);
  expect(events).toEqual([]);
  tapOutside();
  advanceTime(600);
  expect(events).toEqual(expected);
});
