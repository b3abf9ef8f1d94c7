/*
 * Tests the help screens: common questions, choosing an order to ask about, the support chat,
 * notices and the customer support tabs. Each test replaces the backend calls it needs, opens real
 * screens in a test navigator and presses through them. The results are read from the rendered
 * text, the accessibility states and the current route. The chat's web view is not run; the tests
 * call its handlers with the events a page would cause.
 */
import { act, screen } from '@testing-library/react-native';
import { AppConfig } from '../config/AppConfig';
import { navigationRef } from '../navigation/navigationRef';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import { BackendApis } from '../net/BackendApis';
import type { Order } from '../net/records/Order';
import { openOutside } from '../platform/links';
import { press } from '../platform/pressInTest';
import { UserStore } from '../stores/UserStore';
import { ChannelTalkScreen, isChatUrl } from './ChannelTalkScreen';
import { FAQScreen } from './FAQScreen';
import { NoticeDetailScreen } from './NoticeDetailScreen';
import { NoticeListScreen } from './NoticeListScreen';
import { OrderQuestionSelection } from './OrderQuestionSelection';
import { QuestionTabNavigator } from './QuestionTabNavigator';

// Records the links instead of leaving the app, and resolves like the real function so that code
// awaiting it continues.
jest.mock('../platform/links', () => ({ openOutside: jest.fn(async () => {}) }));

test('keeps only one answer open', async () => {
  // The doubled backslash puts the two characters `\` and `n` into the answer, not a line break.
  // The screen must not show them: the test later looks for '어떻게? 답', where the library has
  // reduced any whitespace to one space.
  const category = (name: string, ...questions: string[]) => ({
    category: name,
    faq_list: [
      { question: '아직 답이 없는 질문' },
      ...questions.map((question) => ({ question, answer: `${question}\\n 답` })),
    ],
  });
  const data = [category('배송', '언제?'), category('환불', '얼마?', '어떻게?')];
  jest.spyOn(BackendApis, 'getFAQs').mockResolvedValue({ status: 200, data } as never);
  const log = jest.spyOn(BackendApis, 'insertFaqLogs').mockResolvedValue(undefined as never);
  await openScreen({ FAQScreen });
  await screen.findByText('언제?');
  await press('언제?');
  // Choosing another category replaces the questions, so '언제?' is gone although its answer was
  // open.
  await press('환불');
  screen.getByRole('radio', { name: '환불', checked: true });
  screen.getByRole('radio', { name: '배송', checked: false });
  expect(screen.queryByText('언제?')).toBeNull();
  screen.getByRole('button', { name: '얼마?', expanded: false });
  await press('얼마?');
  // Opening the second answer has to close the first one.
  await press('어떻게?');
  screen.getByRole('button', { name: '얼마?', expanded: false });
  screen.getByRole('button', { name: '어떻게?', expanded: true });
  screen.getByText('어떻게? 답');
  // The last log entry belongs to the answer opened last and carries its category.
  expect(log.mock.lastCall![0]).toMatchObject({ categoryId: '환불', faqTitle: '어떻게?' });
});

test('opens the form for the selected order', async () => {
  const order = (_id: string, more: object) =>
    ({
      _id,
      status: 'shipping',
      payedAt: '2026-03-01T20:30:00Z',
      itemInfo: { itemTitle: `상품 ${_id}`, teamPurchasePrice: 1 },
      selectedOption: {},
      totalPrice: 9000,
      shippingFee: 500,
      ...more,
    }) as Order;
  // The list shows the total price plus the shipping fee of 500: 9,000 becomes 9,500원 and 7,000
  // becomes 7,500원.
  const data = [order('1', {}), order('2', { status: 'refunding', totalPrice: 7000 })];
  // Only page 1 has orders. The empty pages after it end the loading.
  jest
    .spyOn(BackendApis, 'fetchUserOrdersInfoForMyInfo')
    .mockImplementation(async ({ page }) => ({ status: 200, data: page === 1 ? data : [] }));
  // These routes are only destinations here. The test checks where the app goes, not what it shows
  // there.
  const targets = { AddOrderQuestionScreen: null, QuestionTabNavigator: null };
  await openScreen({ OrderQuestionSelection, ...targets });
  await screen.findByText('상품 2');
  for (const text of ['배송중', '반품 요청', '9,500원', '7,500원']) screen.getByText(text);
  // Both orders were paid at 20:30 UTC, which is 05:30 on the next day in Korea.
  expect(screen.getAllByText('2026.03.02')).toHaveLength(2);
  await press('상품 2');
  screen.getByRole('radio', { name: /상품 2/, checked: true });
  screen.getByRole('radio', { name: /상품 1/, checked: false });
  await press('확인');
  // The status of the chosen order is passed on as `origin`.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'AddOrderQuestionScreen',
    params: { origin: 'refunding', orderInfo: { _id: '2' } },
  });
  // After sending, the user sees the question in their list.
  const { onSubmit } = navigationRef.getCurrentRoute()!.params as { onSubmit: () => void };
  // The form is not rendered, so the test calls the callback that the form would call after
  // sending.
  await act(async () => onSubmit());
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'QuestionTabNavigator',
    params: { screen: '내 문의내역' },
  });
});

// The chat's domain and its subdomains may load. A host that merely ends in the same letters,
// without a dot before them, may not, nor may another host with the domain in its path. A text
// that is no URL gives false instead of an error.
test.each([
  ['loads', 'about:blank', true],
  ['loads', `https://${AppConfig.chat.domain}/a`, true],
  ['loads', `https://files.${AppConfig.chat.domain}/a`, true],
  ["doesn't load", `https://evil${AppConfig.chat.domain}/a`, false],
  ["doesn't load", `https://evil.example/${AppConfig.chat.domain}`, false],
  ["doesn't load", 'no address', false],
])('the chat %s the URL "%s"', (_label, address, isShown) => {
  expect(isChatUrl(address)).toBe(isShown);
});

// Both links open outside, but a link to the app also closes the chat, so only 'Home' remains.
test.each([
  ['another site', 'https://shop.example/', ['Home', 'ChannelTalkScreen']],
  ['this app', `https://${AppConfig.chat.appLinkHosts[0]}/a`, ['Home']],
])('a chat link to %s opens outside the chat', async (_label, targetUrl, open) => {
  await openScreen({ Home: null, ChannelTalkScreen }, 'ChannelTalkScreen');
  // A function, so that each use reads the current props and not those of an earlier render.
  const view = () => screen.UNSAFE_getByType('WebView' as never).props;
  await act(async () => view().onOpenWindow({ nativeEvent: { targetUrl } }));
  expect(openOutside).toHaveBeenLastCalledWith(targetUrl);
  expect(getScreenNames()).toEqual(open);
  // The chat has already closed in this case, so there is no web view left to send a message.
  if (open.length === 1) return;
  await act(async () => view().onMessage({ nativeEvent: { data: '#close' } }));
  expect(getScreenNames()).toEqual(['Home']);
});

/**
 * Opens the list of notices and returns the mock for the detail request, so that a test can change
 * its next response.
 */
async function openNotices() {
  const notice = (_id: string, more: object = {}) => ({
    _id,
    title: `소식 ${_id}`,
    content: `내용 ${_id}`,
    createdAt: '2026-03-01T20:30:00Z',
    ...more,
  });
  // Only an explicit `isVisible: false` hides a notice. Notice 1 has no such field and is still
  // listed.
  const items = [notice('1'), notice('2', { isVisible: false }), notice('3', { isVisible: true })];
  jest.spyOn(BackendApis, 'getNotices').mockResolvedValue({
    status: 200,
    data: { items, total: 3 },
  } as never);
  const getNoticeDetail = jest.spyOn(BackendApis, 'getNoticeDetail');
  getNoticeDetail.mockImplementation(
    async (id) => ({ status: 200, data: items.find(({ _id }) => _id === id) }) as never,
  );
  await openScreen({ NoticeListScreen, NoticeDetailScreen });
  await screen.findByText('소식 1');
  return getNoticeDetail;
}

test('does not list hidden notices', async () => {
  await openNotices();
  // Notices 1 and 3 remain, although the response gives a total of 3.
  expect(screen.getAllByText(/^소식/)).toHaveLength(2);
});

test('loads a notice again after a failure', async () => {
  const getNoticeDetail = await openNotices();
  // Applies to the next request only; later ones use the implementation from `openNotices` again.
  // It therefore has to be set before the notice is pressed.
  getNoticeDetail.mockResolvedValueOnce({ status: 500 } as never);
  await press('소식 3');
  await screen.findByText('공지사항을 불러올 수 없습니다.');
  // Leaving and opening the notice again must send a new request instead of showing the earlier
  // failure.
  await act(async () => navigationRef.goBack());
  await press('소식 3');
  await screen.findByText('내용 3');
  expect(screen.getAllByText('2026.03.02').length).toBeGreaterThan(0);
});

/**
 * Opens customer support with two questions in different categories. Without a name it starts on
 * the tab with the common questions.
 */
function openSupport(initialRouteName?: string) {
  const faq = { _id: '1', title: '언제?', contents: '내일요.', category: '배송' };
  const data = [faq, { ...faq, _id: '2', title: '얼마?', category: '결제' }];
  jest.spyOn(BackendApis, 'getAllShownFaqs').mockResolvedValue({ status: 200, data } as never);
  jest.spyOn(BackendApis, 'insertFaqLogs').mockResolvedValue(undefined as never);
  return openScreen(
    { Home: null, MyOrderListScreen: null, OrderQuestionSelection: null, QuestionTabNavigator },
    'QuestionTabNavigator',
    { initialRouteName },
  );
}

test('opens the tab that `initialRouteName` names', async () => {
  await openSupport('문의하기');
  // This opens the chat over the tabs.
  await press('서비스 이용이 불편하신가요?');
  const chat = screen.UNSAFE_getByType('WebView' as never).props;
  await act(async () => chat.onMessage({ nativeEvent: { data: '#close' } }));
  // After the chat's message the web view is gone, and the form underneath is still on its tab.
  expect(screen.UNSAFE_queryByType('WebView' as never)).toBeNull();
  screen.getByText('어떤 점이 궁금하신가요?');
  for (const [text, name] of [
    ['구매한 상품에 질문이 있나요?', 'OrderQuestionSelection'],
    ['[내 정보 > 주문/배송]', 'MyOrderListScreen'],
  ] as const) {
    // Each link leads to another screen, so the test has to go back before the form's next link
    // can be pressed.
    await press(text);
    expect(navigationRef.getCurrentRoute()?.name).toBe(name);
    await act(async () => navigationRef.goBack());
  }
});

// The same press opens and closes an answer. Choosing '결제' then leaves only the questions of that
// category.
test('expands and collapses an answer, and filters the questions by category', async () => {
  await openSupport();
  await screen.findByText('언제?');
  await press('언제?');
  screen.getByRole('button', { name: '언제?', expanded: true });
  await press('언제?');
  screen.getByRole('button', { name: '언제?', expanded: false });
  await press('결제');
  expect(screen.queryByText('언제?')).toBeNull();
  screen.getByText('얼마?');
});

test("passes the user's profile and latest purchase to the chat", async () => {
  const latestPayedAt = '2026-03-01T20:30:00Z';
  // The name contains a closing script tag, which would end the page's inline script early if it
  // were written as it is.
  const member = { _id: 'me', userName: '</script>김주미', phoneNumber: '01011112222' };
  // Fills the store before the screen opens, because the page takes the profile from there.
  UserStore.changeUserInfo({ ...member, isPayedUser: true, latestPayedAt });
  await openScreen({ ChannelTalkScreen });
  const { html } = screen.UNSAFE_getByType('WebView' as never).props.source;
  expect(html).toContain('"name":"\\u003c/script>김주미"');
  expect(html).toContain('"memberId":"me"');
  expect(html).toContain('"mobileNumber":"01011112222"');
  expect(html).toContain('"isPayedUser":"true"');
  // The payment at 20:30 UTC on March 1 counts as March 2 in Korea.
  expect(html).toContain('"lastCheckoutCompletedAt":"2026-03-02"');
});
