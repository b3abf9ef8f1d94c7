/*
 * Plays whole journeys with links that invite to a friend's team purchase. Product and checkout
 * screens can lie on top of each other, and the tests check that each keeps its own team, address
 * and price while the user moves back and forth. The first link starts the app with `phone.open`,
 * and later ones reach the running app through `follow`. Results are read from the screen and,
 * after a payment, from the orders in the backend.
 */
import { waitFor } from '@testing-library/react-native';
import { findMatchingDeal } from '../../backend/deals/deals';
import { plainProducts } from '../../backend/deals/plainProducts';
import { findFriendTeamInTest, hasTeams } from '../../backend/orders/findFriendTeamInTest';
import { todayAt } from '../../backend/seeds/koreanDays';
import type { Product } from '../../backend/seeds/Product';
import { products } from '../../backend/seeds/productList';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import {
  expectCheckoutAmount,
  fetchOrders,
  getProductTitles,
  openCheckout,
  type Phone,
  pressToPay,
} from './buyInTest';
import { createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

const member = { phoneNumber: '01011112222' };
const joinButton = /님의 팀구매 참여하기/;
/**
 * The price of the cheapest variant: 9000 if the variants cost 9000 and 12000.
 */
const teamPriceOf = ({ variants }: Product) =>
  Math.min(...variants.map(({ teamPurchasePrice }) => teamPurchasePrice));
/**
 * The tests need two different products with teams. The cast relies on the seed data having them.
 */
const [apple, pear] = plainProducts.filter(hasTeams) as [Product, Product];

/**
 * How many milliseconds the clock is ahead. It adds up within a test: the first followed link
 * opens at 4000 and the next at 8000, so two links are never within the three seconds.
 */
let ahead = 0;
beforeEach(() => {
  ahead = 0;
});
/** Moves the clock, because the app ignores a second link within three seconds. */
function follow(phone: Phone, link: string) {
  ahead += 4000;
  setDateOffset(ahead);
  phone.openLink(link);
}
/**
 * Compares the whole list, so exactly one product page may be visible. Pages hidden underneath
 * don't count.
 */
const showsProduct = (phone: Phone, { title }: Product) =>
  waitFor(() => expect(getProductTitles(phone)).toEqual([title]));

test("a friend's link that opens during checkout doesn't affect the purchase", async () => {
  const first = await findFriendTeamInTest(backend, apple);
  const second = await findFriendTeamInTest(backend, pear);
  const phone = await createPhone(backend, member);
  phone.open(first.link);
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(apple));

  // Opens the second product on top of the first one's checkout, which stays open below.
  follow(phone, second.link);
  await showsProduct(phone, pear);
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(pear));
  phone.pressBack();
  await showsProduct(phone, pear);
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(pear));
  await pressToPay(phone);
  await phone.waitForMessage('바로 상품 준비를 시작할게요.');

  // The paid checkout is gone, so going back leads to the older one, which must still have its own
  // amount.
  phone.pressBack();
  await expectCheckoutAmount(phone, teamPriceOf(apple));
  phone.pressBack();
  await showsProduct(phone, apple);
  await phone.press(joinButton);
  await pressToPay(phone);
  // The first team was paid for last and is expected first, so the list starts with the newest
  // order. Each order has to carry the team of its own link.
  await waitFor(async () =>
    expect(await fetchOrders(phone)).toMatchObject([
      { status: 'pre-shipping', teamDealId: first.teamDealId },
      { status: 'pre-shipping', teamDealId: second.teamDealId },
    ]),
  );
});

test('the selected address is unchanged when the user returns from another checkout screen', async () => {
  const { link } = await findFriendTeamInTest(backend, apple);
  const phone = await createPhone(backend, member);
  const [home] = phone.user.addressesInfo;
  // Copies the home address, so only the recipient tells the two apart on the screen.
  const office = { ...home, addressId: 'office', recipient: '회사' };
  // Comes before the app is opened, so that it loads both addresses.
  await backend.simulate('user', { ...member, addressesInfo: [home, office] });
  await openCheckout(phone, apple);
  await phone.press('변경하기');
  await phone.press(/회사/, 'radio');
  // Unticks the box, so the office is used for this checkout only and home stays the default.
  await phone.press('현재 배송지를 기본 배송지로 설정', 'checkbox');
  await phone.press('확인');
  await phone.findText(/^회사/);

  follow(phone, link);
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(apple));
  // A new checkout starts with the default address, not with the choice made in the one below.
  await phone.findText(new RegExp(`^${home.recipient}`));
  phone.pressBack();
  await phone.find(joinButton);
  phone.pressBack();
  // Back in the first checkout, the office must still be selected.
  await phone.findText(/^회사/);
  await pressToPay(phone);
  await phone.waitForMessage('구매 완료');
  expect(await fetchOrders(phone)).toMatchObject([
    { status: 'pre-shipping', isTeamDeal: false, addressInfo: { recipient: '회사' } },
  ]);
});

test("when a guest signs in, all open checkout screens select the user's coupon", async () => {
  const { token } = await backend.simulate('user', member);
  // Gives the member the coupon beforehand. The phone starts as a guest, so it can get the coupon
  // only by signing in.
  await backend.call('GET', '/backend/users/coupons/welcome', undefined, token);
  const coupon = 2000;
  const first = await findFriendTeamInTest(backend, apple);
  const second = await findFriendTeamInTest(backend, pear);
  const phone = await createPhone(backend);
  phone.open(first.link);
  await phone.press('구매하기');
  // The first purchase stops here and stays open, waiting for a sign-in, while the second link is
  // followed.
  await phone.find('휴대폰 번호로 계속하기');
  follow(phone, second.link);
  await showsProduct(phone, pear);
  await phone.press('구매하기');
  await phone.press('휴대폰 번호로 계속하기');
  await phone.typeNumber(member.phoneNumber);
  await phone.answerDialog('생년월일을 입력해주세요.');
  await phone.type('생년월일 확인', '19870123');
  await expectCheckoutAmount(phone, teamPriceOf(pear) - coupon);
  phone.pressBack();
  await showsProduct(phone, pear);
  phone.pressBack();
  // This checkout was opened by a guest and was hidden during the sign-in, but has to subtract the
  // coupon too.
  await expectCheckoutAmount(phone, teamPriceOf(apple) - coupon);
});

test("a friend's link opens a second page only on top of checkout, and the team isn't offered again after the user has joined", async () => {
  const { link } = await findFriendTeamInTest(backend, apple);
  const phone = await createPhone(backend, member);
  phone.open(link);
  await phone.find(joinButton);
  follow(phone, link);
  // The same page stays on the screen, so nothing visible shows that the second link has arrived.
  // The backend's count of link uses does.
  await backend.waitForRequests('/users/link-usages', 2);
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(apple));
  follow(phone, link);
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(apple));
  const titles = phone.view().queryAllByLabelText('상품 이름', { includeHiddenElements: true });
  // Three links make two pages: one below the first checkout and one on top of it. Hidden pages
  // have to be included to see both.
  expect(titles).toHaveLength(2);
  await pressToPay(phone);
  await phone.waitForMessage('바로 상품 준비를 시작할게요.');
  // Returns to the first checkout, and then to the first product page.
  phone.pressBack();
  // The first checkout is still open below, although the team was joined from the second.
  await phone.find(/결제하기$/);
  phone.pressBack();
  await phone.answerDialog('이미 참여한 팀이에요');
  // The page was drawn before the user joined, so its button has to disappear now.
  await waitFor(() => expect(phone.findAll(joinButton)).toEqual([]));
});

test("a friend's link that is tapped again loads the team again on the same page", async () => {
  const { link, teamDealId } = await findFriendTeamInTest(backend, apple);
  const operation = 'ProductDetailScreenInvitedTeamDealBottomBarQuery';
  // Refuses only this one query, so the rest of the page loads and the error is about the team.
  await backend.callLocalApi('rules', { path: '/bff/graphql', operation, status: 500 });
  const phone = await createPhone(backend, member);
  phone.open(link);
  await phone.answerDialog('팀구매 참여 오류');
  await backend.clearRules();
  follow(phone, link);
  await phone.find(joinButton);
  // Changes the team in the backend only. The join button can give way to the offer of a new team
  // only if the link loads the team again.
  await backend.simulate('join-team', { teamDealId });
  follow(phone, link);
  await phone.find(/2인 팀구매 열기/);
  const titles = phone.view().queryAllByLabelText('상품 이름', { includeHiddenElements: true });
  // The link was opened three times, but no page was added.
  expect(titles).toHaveLength(1);
});

test("the user can go back to a friend's team after opening another link to the same product", async () => {
  const { link } = await findFriendTeamInTest(backend, apple);
  const phone = await createPhone(backend, member);
  phone.open(link);
  await phone.find(joinButton);
  // This link names the same product without a team, so it needs a page of its own. Reusing the
  // page would lose the friend's team.
  follow(phone, createScreenLink('ProductDetailScreen', { itemId: apple._id }));
  await phone.find(/2인 팀구매 열기/);
  phone.pressBack();
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(apple));
});

test("a friend's team can still be joined after the deal has ended", async () => {
  // The half-day deal of the morning ends at noon.
  const noon = todayAt(new Date(), 12).getTime();
  // The deal has to be open one millisecond before noon and end exactly then.
  const isInDeal = (each: Product) =>
    findMatchingDeal(each)
      ?.getOpenUntil?.(new Date(noon - 1))
      ?.getTime() === noon;
  const onSale = products.find(
    (each) => hasTeams(each) && !each.soldOut && !each.ageLimited && isInDeal(each),
  )!;
  const fiveMinutes = 300_000;
  // Sets the clock to 11:55 whatever the real time is. At 15:00 the offset is -11,100,000 ms,
  // which is 3 hours and 5 minutes back. The team is created after this, while the deal is on.
  ahead = noon - fiveMinutes - Date.now();
  setDateOffset(ahead);
  const { link } = await findFriendTeamInTest(backend, onSale);
  const phone = await createPhone(backend, member);
  phone.open(link);
  await phone.find(joinButton);
  // Makes sure that the deal is shown as running before the clock moves. Otherwise the check for
  // its end would prove nothing.
  await phone.waitForMessage('할인가');
  // Moves the clock to noon, when the deal ends, while the page stays open.
  setDateOffset(ahead + fiveMinutes);
  await waitFor(() => expect(phone.view().queryAllByText('할인가')).toEqual([]));
  await phone.press(joinButton);
  await expectCheckoutAmount(phone, teamPriceOf(onSale));
});
