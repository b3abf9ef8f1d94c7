import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { type ComponentProps, Fragment, useState } from 'react';
import { AccessibilityInfo, StyleSheet, Text } from 'react-native';
import { testBackend } from '../../../backend/startTestBackend';
import { AppConfig } from '../../config/AppConfig';
import { mainStack } from '../../navigation/mainStack';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen, renderMainStack } from '../../navigation/screensInTest';
import { type AppNavigation, useAppNavigation } from '../../navigation/useAppNavigation';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { press } from '../../platform/pressInTest';
import { UserStore } from '../../stores/UserStore';
import { TextInput } from '../inputs/TextInput';
import { BasicHeader } from './BasicHeader';

const backend = testBackend();
beforeEach(() => UserStore.setUserId('665f1c2ab3d4e5f601234567'));

// Moves the clock forward before each test, so that the first tap doesn't count as a double tap.
let later = 0;
beforeEach(() => {
  later += 1000;
  jest.spyOn(performance, 'now').mockImplementation(() => Date.now() + later);
});

let queryClient: QueryClient;
beforeEach(() => {
  queryClient = new QueryClient();
});
afterEach(() => queryClient.clear());

function open(props: ComponentProps<typeof BasicHeader>) {
  const Coupons = () => (
    <QueryClientProvider client={queryClient}>
      <BasicHeader title="쿠폰함" {...props} />
    </QueryClientProvider>
  );
  return openScreen({ Home: null, Coupons, WebviewScreen: null }, 'Coupons');
}
const knowCart = (isOpened: boolean) =>
  queryClient.setQueryData(['variloGateway', 'cart-phase-one'], isOpened);
const route = () => navigationRef.getCurrentRoute()?.name;
const pressBack = () => fireEvent.press(screen.getByLabelText('뒤로 가기'));

test('shows the cart button once its feature flag has loaded', async () => {
  const body = { features: [{ value: 'true' }] };
  await backend.callLocalApi('rules', { path: '/varilo/*', times: 1, body, delayMs: 300 });
  const opening = open({});
  expect(screen.getByText('쿠폰함')).toBeTruthy();
  expect(screen.queryByLabelText('장바구니')).toBeNull();
  await opening;
  await press('장바구니');
  expect(navigationRef.getCurrentRoute()?.params).toMatchObject({
    url: `${AppConfig.shopUrl}/cart`,
  });
});

test('announces a title once, even if the header remounts', async () => {
  const speaking = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');
  let show = (_content: string) => {};
  const Coupons = () => {
    const [content, setContent] = useState('');
    show = setContent;
    return <BasicHeader key={content} title={content === '지난 쿠폰' ? content : '쿠폰함'} />;
  };
  await openScreen({ Home: null, Coupons }, 'Coupons');
  await act(() => show('쿠폰 3장'));
  await act(() => show('지난 쿠폰'));
  expect(speaking.mock.calls).toEqual([['쿠폰함'], ['지난 쿠폰']]);
});

test.each([
  ['an element', 50, <Text key="">저장</Text>],
  ['an empty fragment', 10, <Fragment key="" />],
  ['undefined', 10, undefined],
])(
  'if rightComponent is %s, the cart button is %i points from the right edge',
  async (_name, right, rightComponent) => {
    knowCart(true);
    await open({ rightComponent });
    const { style } = screen.getByLabelText('장바구니').props;
    expect(StyleSheet.flatten(style).right).toBe(right);
  },
);

test('goes back without a confirmation if `confirmMessage` is missing', async () => {
  knowCart(false);
  await open({ confirmTitle: '나가시겠습니까?' });
  pressBack();
  await waitFor(() => expect(route()).toBe('Home'));
});

describe('a form with unsaved text', () => {
  const tabs = 'MainBottomTabNavigator';
  const list = 'MyOrderListScreen';
  let form: AppNavigation;
  let closeScreens: (count: number) => void;
  function Question() {
    form = useAppNavigation();
    closeScreens = useCloseScreen();
    const [text, setText] = useState('');
    return (
      <>
        <BasicHeader confirmMessage="저장되지 않습니다." confirmTitle={text && '나가시겠습니까?'} />
        <TextInput accessibilityLabel="문의" onChangeText={setText} value={text} />
      </>
    );
  }
  const move = (action: () => void) => act(async () => action());
  const written = () => screen.getByLabelText('문의').props.value;
  const question = () => screen.queryByText('나가시겠습니까?');
  beforeEach(async () => {
    const routes = [tabs, list, 'AddItemQuestionScreen'].map((name) => ({ name }));
    renderMainStack({ [tabs]: null, [list]: null, AddItemQuestionScreen: Question }, routes);
    await move(() => fireEvent.changeText(screen.getByLabelText('문의'), '언제 오나요?'));
  });

  test.each<[name: string, way: () => void]>([
    ['a link in the form', () => form.navigate(list)],
    ['a notification', () => mainStack.navigate(list)],
    [
      'sending a second form',
      () => {
        mainStack.push('AddItemQuestionScreen');
        mainStack.navigate(list);
      },
    ],
    [
      'a link that first closes all screens except the tabs',
      () => {
        mainStack.clear();
        mainStack.navigate(list);
      },
    ],
    [
      'a finished purchase',
      () => form.reset({ index: 1, routes: [{ name: tabs }, { name: list }] }),
    ],
  ])('an unsent form stays open when %s opens another screen', async (_name, action) => {
    await move(action);
    expect(route()).toBe(list);
    expect(question()).toBeNull();
    await move(() => navigationRef.goBack());
    expect([route(), written()]).toEqual(['AddItemQuestionScreen', '언제 오나요?']);
  });

  test('if a link has opened a screen above an unsaved form, the next link replaces that screen', async () => {
    const open = (status: string) => {
      mainStack.clear();
      mainStack.navigate(list, { status });
    };
    await move(() => open('shipping'));
    const { key } = navigationRef.getCurrentRoute()!;
    await move(() => open('arrived'));
    expect(getScreenNames()).toEqual([tabs, list, 'AddItemQuestionScreen', list]);
    expect(navigationRef.getCurrentRoute()).toMatchObject({ params: { status: 'arrived' } });
    expect(navigationRef.getCurrentRoute()!.key).not.toBe(key);
    expect(question()).toBeNull();
  });

  test.each<[name: string, way: () => void]>([
    ['two screens', () => closeScreens(2)],
    ['three screens', () => mainStack.pop(3)],
    ['all screens except the tabs', () => form.popToTop()],
  ])(
    'the unsaved form stays open when the app closes several screens at once (%s)',
    async (_name, action) => {
      await move(() => form.push('AddItemQuestionScreen'));
      await move(action);
      expect([getScreenNames(), written(), question()]).toEqual([
        [tabs, list, 'AddItemQuestionScreen'],
        '언제 오나요?',
        null,
      ]);
    },
  );

  test.each<[name: string, way: () => void, end: string]>([
    ['the back arrow', pressBack, list],
    ['the back key', () => navigationRef.goBack(), list],
    ['a link to the home screen', () => mainStack.navigate(tabs), tabs],
    ['a button that closes all screens except the tabs', () => form.popToTop(), tabs],
  ])('%s closes the form only after the user confirms', async (_name, action, endScreen) => {
    await move(action);
    await press('취소');
    await waitFor(() => expect(Boolean(question())).toBe(false));
    expect(written()).toBe('언제 오나요?');
    await move(action);
    await press('확인');
    expect(route()).toBe(endScreen);
  });

  test('a link to the home screen closes an unsaved form only after the user confirms, even if another screen covers the form', async () => {
    const tapAnswer = (word: string) =>
      move(() => fireEvent.press(screen.getByText(word, { includeHiddenElements: true })));
    await move(() => mainStack.push(list));
    const open = getScreenNames();
    await move(() => mainStack.navigate(tabs));
    await tapAnswer('취소');
    expect(getScreenNames()).toEqual(open);
    await move(() => mainStack.navigate(tabs));
    await tapAnswer('확인');
    expect(getScreenNames()).toEqual([tabs]);
  });
});

test('calls onPressBack once for a double tap', async () => {
  knowCart(false);
  const onPressBack = jest.fn();
  await open({ back: false, onPressBack });
  jest.mocked(performance.now).mockReturnValue(performance.now());
  pressBack();
  pressBack();
  expect(onPressBack).toHaveBeenCalledTimes(1);
  expect(route()).toBe('Coupons');
});
