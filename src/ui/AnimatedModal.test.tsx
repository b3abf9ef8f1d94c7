import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { Alert, Animated, Modal, Text } from 'react-native';
import { mainStack } from '../navigation/mainStack';
import { navigationRef } from '../navigation/navigationRef';
import { alert } from '../platform/dialogs';
import { ModalStore } from '../stores/ModalStore';
import { AnimatedModal } from './AnimatedModal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const advanceTime = (milliseconds: number) => act(() => jest.advanceTimersByTime(milliseconds));

const show = () => act(() => screen.UNSAFE_getByType(Modal).props.onShow());

/** An owner as screens have them: the coupons come after the address. */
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

test('the next layer comes once the first has left', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  fireEvent.press(screen.getByText('배송지'));
  advanceTime(600);
  expect(screen.getByText('쿠폰')).toBeTruthy();
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('a second press while the layer leaves starts nothing', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  const { onPress } = screen.getByText('배송지').props;
  act(() => {
    onPress();
    onPress();
  });
  advanceTime(600);
  expect(onClose).toHaveBeenCalledTimes(1);
});

test('the back key closes', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  advanceTime(600);
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('배송지')).toBeNull();
});

test('an owner that closes the layer itself is not told of it', () => {
  const onClose = jest.fn();
  render(<Owner onClose={onClose} />);
  show();
  fireEvent.press(screen.getByText('밖에서 닫기'));
  expect(screen.getByText('배송지')).toBeTruthy();
  advanceTime(600);
  expect(screen.queryByText('배송지')).toBeNull();
  expect(onClose).not.toHaveBeenCalled();
});

test('a layer that its owner closes before it is shown leaves', () => {
  const layer = (visible: boolean) => (
    <AnimatedModal name="layer" style={{}} visible={visible}>
      {() => <Text>쿠폰</Text>}
    </AnimatedModal>
  );
  render(layer(true));
  screen.rerender(layer(false));
  expect(screen.queryByText('쿠폰')).toBeNull();
});

test('a layer that is opened again in the moment in which it has left is there', () => {
  const OpenedAgain = ({ visible }: { visible: boolean }) => {
    // What is drawn has not yet been told to the layer when its way out ends.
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
  screen.rerender(<OpenedAgain visible={false} />);
  screen.rerender(<OpenedAgain visible />);
  advanceTime(600);
  screen.getByText('쿠폰');
});

const Root = createNativeStackNavigator();
const Main = createNativeStackNavigator();

describe.each([
  ['in a screen', true],
  ['above all screens', false],
])('%s that another one covers', (_label, isInScreen) => {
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

  test('a layer is gone, and back with its own', async () => {
    await cover();
    expect(isShown()).toBe(false);
    await goBack();
    expect(isShown()).toBe(true);
    expect(onClose).not.toHaveBeenCalled();
  });

  test('a layer is back once the reason is read for which the other screen has closed', async () => {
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
  ])('a layer that was closed %s that stays closed', async (_label, steps) => {
    const { onPress } = screen.getByText('배송지').props;
    for (const step of steps) await step(onPress);
    advanceTime(600);
    expect(onClose).toHaveBeenCalledTimes(1);
    await goBack();
    expect(isShown()).toBe(false);
  });
});

test('a layer that opens while the application is blocked waits, one that is open keeps its content', () => {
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
  ['closes the layer, and leads on', true, ['closed', 'next']],
  ['is no answer where one is wanted', false, []],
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
  // The second half of a double tap on the button that has opened it.
  tapOutside();
  advanceTime(600);
  expect(events).toEqual([]);
  tapOutside();
  advanceTime(600);
  expect(events).toEqual(expected);
});
