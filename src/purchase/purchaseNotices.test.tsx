/*
 * Checks small pieces of the purchase flow one by one: two modals, a modal that leads to another
 * screen, the footer with the selected options, and a few helpers and a hook. The component tests
 * open a real navigation screen and look at the visible texts. Several tests first put their input
 * into `UserStore`, `OrderStore` or `ItemStore`, because the tested code takes it from there and
 * not from props.
 */
import { renderHook, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import { openScreen } from '../navigation/screensInTest';
import { press } from '../platform/pressInTest';
import { ItemStore } from '../stores/ItemStore';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { isNewUser } from './bars/isNewUser';
import { ViralItemJoinOnceModal } from './bars/ViralItemJoinOnceModal';
import { formatCartCount } from './brandWeek/useBrandWeekCart';
import { PriceComparisonModal } from './options/PriceComparisonModal';
import { ProductDetailScreenSelectedOptionFooter } from './options/ProductDetailScreenSelectedOptionFooter';
import { isPrivacyProtection } from './teams/isPrivacyProtection';
import { OpenTeamDealModal } from './teams/OpenTeamDealModal';
import { useHasTeamSections } from './teams/useHasTeamSections';

/**
 * Lists the contents of the non-empty texts in the order in which they are rendered, so tests can
 * compare order as well as presence.
 */
const texts = () => screen.getAllByText(/./).map(({ props }) => props.children);

test('lists our price and the prices of other shops, lowest first', async () => {
  // Deliberately out of order, so the test fails if the modal shows the shops as it gets them. Our
  // own price is part of the list, under `zumivo`.
  const prices = { coupang: 12_500, zumivo: 10_000, naver: 13_000, danawa: 11_000 };
  const priceComparisons = Object.entries(prices).map(([platform, lowestTotalPrice]) => ({
    platform,
    lowestTotalPrice,
  }));
  await openScreen({
    Page: () => (
      <PriceComparisonModal
        onClose={() => {}}
        optionPrice={10_000}
        optionText="핑크, M"
        priceComparisons={priceComparisons}
        saving={1000}
      />
    ),
  });
  // The saving of 1,000 against the cheapest other price of 11,000 is 9.09%, shown as 9%.
  screen.getByText('타사 대비 9% 더 저렴해요');
  // Keeps what stands between the headline and the last text of the modal, so prices elsewhere
  // can't disturb the comparison.
  const rows = texts().slice(texts().indexOf('타사 대비 9% 더 저렴해요') + 1, -1);
  expect(rows.filter((text) => /원$/.test(text))).toEqual([
    '10,000원',
    '11,000원',
    '12,500원',
    '13,000원',
  ]);
  // The order of the names isn't checked here, and further texts are allowed.
  expect(rows).toEqual(expect.arrayContaining(['네이버', '쿠팡', '다나와']));
});

test('shows how many members a team still needs, and lets the user join', async () => {
  const join = jest.fn();
  const membersInfo = ['이보람', '박서준'].map((userName) => ({ userId: userName, userName }));
  // Two of five members have joined, so the modal has to ask for 5 - 2 = 3 more.
  const team = { membersInfo, teamDealThreshold: 5 } as never;
  await openScreen({
    Page: () => (
      <OpenTeamDealModal
        endedAt={Date.now() + 3_600_000}
        onClose={() => {}}
        onPressJoinTeamDeal={join}
        showModal
        team={team}
      />
    ),
  });
  screen.getByText('3명');
  await press('팀구매 참여하기');
  // The modal passes `join` to its `close` function, so the call may come later than the press.
  await waitFor(() => expect(join).toHaveBeenCalledTimes(1));
});

test("users who can't join an existing team can open a new one", async () => {
  // The order starts with a team id. Without it, the last check of this test would pass even if
  // the button changed nothing.
  OrderStore.setCurrentUserOrdersList([{ teamDealId: 'of a friend', itemInfo: {} } as never]);
  OrderStore.setShowViralItemJoinOnceModal(true);
  // `OrderMain` is registered so that the button has a screen to go to.
  await openScreen({ Page: ViralItemJoinOnceModal, OrderMain: null });
  await press('새 팀구매 열기');
  await waitFor(() => expect(navigationRef.getCurrentRoute()!.name).toBe('OrderMain'));
  expect(OrderStore.currentUserOrdersList[0]!.teamDealId).toBeUndefined();
});

test('shows the selected value of each option', async () => {
  UserStore.changeUserInfo({ _id: 'me' });
  UserStore.setToggles([{ pdpOptionSelectFooter0227: true, abRatio: [0, 100] }]);
  const toOptions = (...names: string[]) => names.map((name) => ({ _id: name, name }));
  const optionsInfo = {
    optionNames: ['색상', '사이즈', '길이'],
    totalOptions: [toOptions('카키', '핑크'), toOptions('S', 'M', 'L'), toOptions('긴 것')],
  };
  // Maps a group to a position, both counted from 0: position 1 of the first group is 핑크, and
  // position 2 of the second is L. The third group has no entry, so its line ends with a dash.
  const selectedOption = { 0: 1, 1: 2 };
  OrderStore.setCurrentUserOrdersList([{ itemInfo: { optionsInfo }, selectedOption } as never]);
  await openScreen({ Page: ProductDetailScreenSelectedOptionFooter });
  expect(texts()).toEqual(['옵션', '색상: 핑크', '사이즈: L', '길이: -']);
});

test('the badge of the cart shows at most 99+', () => {
  // 99 is the last count shown as it is, and 100 the first that is shortened.
  expect([0, 99, 100].map(formatCartCount)).toEqual(['0', '99', '99+']);
});

// The third row swaps the two ids of the first rows. It makes sure that an id counts just for its
// own category level.
test.each([
  ['hides the buyers in a protected small category', { smallCategoryId: 186 }, true],
  ['hides the buyers in a protected medium category', { mediumCategoryId: 28 }, true],
  ['shows the buyers in other categories', { smallCategoryId: 28, mediumCategoryId: 186 }, false],
  ['shows the buyers if the category is unknown', null, false],
])('%s', (_label, category, isHidden) => {
  expect(isPrivacyProtection(category)).toBe(isHidden);
});

test.each<[string, string, string, 'before' | 'now' | 'after', boolean]>([
  ['shows teams for a time deal', 'door', 'timeDeal', 'after', true],
  [
    'shows no teams to users who come from `CashbackItemScreen`',
    'CashbackItemScreen',
    'timeDeal',
    'after',
    false,
  ],
  ['shows teams during a ten-minute deal', 'door', 'tenMinDeal', 'now', true],
  ['shows no teams before a ten-minute deal', 'door', 'tenMinDeal', 'before', false],
])('%s', (_label, enteringComponent, deal, state, isExpected) => {
  // The hook doesn't get the state of the deal as an argument, so the store has to hold it before
  // the first render.
  ItemStore.setTenMinDealState(state);
  const { result } = renderHook(() => useHasTeamSections({ enteringComponent }, deal));
  expect(result.current).toBe(isExpected);
});

/**
 * A day has 86,400,000 milliseconds. Six and eight days lie on both sides of the limit, while the
 * last row shows that a purchase outweighs a recent registration.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 86_400_000).toISOString();
test.each([
  ['a guest', true, {}],
  ['a member for six days', true, { registeredAt: daysAgo(6) }],
  ['a member for eight days', false, { registeredAt: daysAgo(8) }],
  ['a member with a purchase', false, { registeredAt: daysAgo(1), isPayedUser: true }],
])('`isNewUser` for %s is %s', (_label, isNew, user) => {
  expect(isNewUser(user)).toBe(isNew);
});
