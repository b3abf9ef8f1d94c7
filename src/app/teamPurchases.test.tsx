/*
 * Plays team purchases from end to end, with one simulated phone for the member who opens a team
 * and another for the friend who joins it. The phones share one test backend, so what one of them
 * pays, cancels or reopens decides what the other one sees. An order stays at `team-gathering`
 * until the team has its second member, and then the orders of both become `pre-shipping`.
 * `backend.simulate` brings about events that no phone in the test causes, such as low stock or a
 * canceled order.
 */
import { waitFor } from '@testing-library/react-native';
import { Share } from 'react-native';
import { plainProduct } from '../../backend/deals/plainProducts';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { applyRate } from '../text/applyRate';
import { won } from '../text/won';
import { expectCheckoutAmount, fetchOrders, getProductTitles, pressToPay } from './buyInTest';
import { createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

const phoneNumber = '01011112222';
const joinButton = /님의 팀구매 참여하기/;
/**
 * Builds an invitation without going through the share dialog, so that a test can choose any
 * inviter and team, even ones that don't exist.
 */
const invitationTo = (zumivoItemId: string, zumivoInvitorId: string, zumivoTeamDealId: string) =>
  `zumivo://appLink/?${new URLSearchParams({
    shareType: 'itemShare',
    zumivoItemId,
    zumivoInvitorId,
    zumivoTeamDealId,
  })}`;

test('a team becomes complete when a new member joins it through an invitation', async () => {
  const { teamPurchasePrice } = plainProduct.variants[0]!;
  const opener = await createPhone(backend, { phoneNumber });
  const coupons = '/backend/users/coupons';
  // Gets the welcome coupon before checkout opens. It accounts for the 2,000 won that the opener
  // pays less below.
  await opener.fetchAsUser(`${coupons}/welcome`);
  // Leaves just enough stock for the two members, so that the product must be sold out once the
  // team is complete.
  await backend.simulate('stock', { itemId: plainProduct._id, left: 2 });
  const product = createScreenLink('ProductDetailScreen', { itemId: plainProduct._id });
  opener.open(product);
  await opener.press(/2인 팀구매 열기/);
  await expectCheckoutAmount(opener, teamPurchasePrice - 2000);
  await pressToPay(opener);
  await opener.waitForMessage('팀구매 열기 성공!');
  expect(await fetchOrders(opener)).toMatchObject([{ status: 'team-gathering' }]);
  // Replaces the share sheet of the system, so that the test can read the message and take the
  // link from it.
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await opener.press('링크 공유하기');
  await opener.press('기타 공유');
  await waitFor(() => expect(share).toHaveBeenCalled());
  const { message } = share.mock.lastCall![0] as { message: string };
  expect(message).toContain('[무료배송(제주·도서산간 추가)] 김주미님과 함께 구매하면');

  // The friend lives on an island, where shipping costs 3,000 won. Invited friends get a discount on their first
  // purchase.
  const registeredAt = new Date().toISOString();
  const friend = await createPhone(backend, { phoneNumber: '01033334444', registeredAt });
  // The link is the last part of the message after splitting it at white space.
  friend.open(message.split(/\s/).at(-1));
  await friend.press(/원 ?구매하기/);
  // For example, a team price of 20,000 won gives a discount of 1,000 won, and the friend pays
  // 20,000 + 3,000 - 1,000 = 22,000 won.
  const invitation = applyRate(teamPurchasePrice, 0.05);
  await friend.find(new RegExp(` ${won(teamPurchasePrice + 3000 - invitation)} 결제하기`));
  await pressToPay(friend);
  await friend.waitForMessage('바로 상품 준비를 시작할게요.');
  // `totalPrice` contains neither the shipping fee nor the invitation discount, which have their
  // own fields. The opener's coupon, in contrast, is already subtracted from `totalPrice` in the
  // check further down.
  expect(await fetchOrders(friend)).toMatchObject([
    {
      status: 'pre-shipping',
      totalPrice: teamPurchasePrice,
      shippingFee: 3000,
      initialLinkShareDiscountAmount: invitation,
    },
  ]);

  // The opener did nothing since sharing the link, so the new status can only come from the
  // friend's purchase.
  opener.close();
  opener.open(createScreenLink('MyOrderListScreen'));
  await opener.waitForMessage('상품 준비 중');
  expect(await fetchOrders(opener)).toMatchObject([
    { status: 'pre-shipping', totalPrice: teamPurchasePrice - 2000, shippingFee: 0 },
  ]);
  opener.close();
  opener.open(product);
  await opener.waitForMessage('품절');
  // `toMatchObject` also compares the length of an array, so this proves that the welcome coupon
  // is used up and that one coupon for the next purchase has replaced it.
  expect(await opener.fetchAsUser(coupons)).toMatchObject([
    { couponInfo: { couponTitle: '재구매 감사 쿠폰' } },
  ]);
});

test('the order of an invited friend records that the team came from the farming game', async () => {
  const toggles = [{ grovioTeamPurchaseNudge: true, abRatio: [0, 100] }];
  await backend.simulate('toggles', { toggles });
  const opener = await createPhone(backend, { phoneNumber });
  // The opener arrives from the game's reward screen. The friend's order must carry the same name
  // with `_Invited` at the end, although the friend only followed the shared link.
  const enteringComponent = 'Grovio_purchaseRewardScreen';
  opener.open(
    createScreenLink('ProductDetailScreen', { itemId: plainProduct._id, enteringComponent }),
  );
  await opener.press(/2인 팀구매 열기/);
  await pressToPay(opener);
  await opener.press('링크 공유하기');
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await opener.press('공유하기');
  await waitFor(() => expect(share).toHaveBeenCalled());
  const { message } = share.mock.lastCall![0] as { message: string };

  const friend = await createPhone(backend, { phoneNumber: '01033334444' });
  friend.open(message.split(/\s/).at(-1));
  await friend.press(joinButton);
  await pressToPay(friend);
  await friend.waitForMessage('바로 상품 준비를 시작할게요.');
  // Takes the team's id from the opener's order, so that the checks below prove that both orders
  // belong to the same team.
  const [{ teamDealId }] = await opener.fetchAsUser('/backend/orders');
  const complete = { status: 'pre-shipping', teamDealId };
  expect(await fetchOrders(opener)).toMatchObject([complete]);
  const itemInfo = { enteringComponent: `${enteringComponent}_Invited` };
  expect(await fetchOrders(friend)).toMatchObject([{ ...complete, itemInfo }]);
});

// In both cases the team is canceled while the friend is at checkout. The friend then either tries
// to pay or goes back to the product page.
test.each([
  ['checkout offers a new team', true],
  ['the product page says that the team has ended', false],
])('%s if the friend has canceled the team', async (_label, isAtPaymentService) => {
  const opener = await createPhone(backend, { phoneNumber });
  opener.open(createScreenLink('ProductDetailScreen', { itemId: plainProduct._id }));
  await opener.press(/2인 팀구매 열기/);
  await pressToPay(opener);
  await opener.waitForMessage('팀구매 열기 성공!');
  const [{ _id: orderId, teamDealId }] = await opener.fetchAsUser('/backend/orders');

  const friend = await createPhone(backend, { phoneNumber: '01033334444' });
  friend.open(invitationTo(plainProduct._id, opener.user._id, teamDealId));
  await friend.press(joinButton);
  // Waits for checkout, because the friend must have started to join before the team is canceled.
  await friend.find(/^결제하기 버튼/);
  const status = 'canceled-team-gathering';
  await backend.simulate('move-order', { orderId, status });
  if (!isAtPaymentService) {
    friend.pressBack();
    await friend.waitForMessage('들어오신 링크의 팀구매는');
    return;
  }
  // This attempt doesn't buy anything: it leads to a dialog that offers a new team. The friend has
  // to pay once more after accepting, and then sees the message for someone who opened a team.
  await pressToPay(friend);
  await friend.answerDialog('', '새 팀구매 시작');
  // The product page below checkout must not open a dialog about the canceled team.
  await pressToPay(friend);
  await friend.waitForMessage('팀구매 열기 성공!');
});

test("if a friend's team can't be joined, the app says why and shows the usual purchase buttons", async () => {
  // Uses an existing member, because new members see a different purchase button.
  const phone = await createPhone(backend, { phoneNumber: '01088889999' });
  const [{ _id: teamDealId, itemInfo }] = await phone.fetchAsUser(
    '/backend/users/feeds/general-teampurchase',
  );
  // Closes the app first, so that each invitation is followed from a fresh start.
  const follow = (team: string) => {
    phone.close();
    phone.open(invitationTo(itemInfo.itemId, 'friend', team));
  };
  // This id is made up, so the app reports an error in a dialog. A team that exists but is
  // complete gets a message on the page instead, as the end of the test shows.
  phone.open(invitationTo(itemInfo.itemId, 'friend', '0123456789abcdef01234567'));
  await phone.answerDialog('팀구매 참여 오류');
  await phone.find(/2인 팀구매 열기/);

  // Checks first that the team can be joined, so that the later message must result from the
  // simulated member who joins in between.
  follow(teamDealId);
  await phone.find(joinButton);
  await backend.simulate('join-team', { teamDealId });
  follow(teamDealId);
  await phone.waitForMessage('들어오신 링크의 팀구매는');
  await phone.find(/2인 팀구매 열기/);
});

test("an expired team can't be joined or shared, but its owner can reopen it", async () => {
  const opener = await createPhone(backend, { phoneNumber: '01088889999' });
  // This member already has an order whose team is still gathering although its time is over.
  const orders: Record<string, never>[] = await opener.fetchAsUser('/backend/orders');
  const order = orders.find(({ status }) => status === 'team-gathering')! as never as {
    _id: string;
    teamDealId: string;
    itemInfo: { itemId: string };
  };
  const { itemId } = order.itemInfo;
  // The same link is used twice: it is refused now, and it works again after the owner has
  // reopened the team.
  const oldLink = invitationTo(itemId, opener.user._id, order.teamDealId);
  const friend = await createPhone(backend, { phoneNumber: '01033334444' });
  friend.open(oldLink);
  await friend.waitForMessage('들어오신 링크의 팀구매는');

  opener.open(createScreenLink('ProductDetailScreen', { itemId }));
  await opener.press('공유');
  // Waits for three reports: two about opened links, and one about the shared link.
  const links = await backend.waitForRequests('/users/link-usages', 3);
  const bodies = links.map(({ body }) => body as { action: string; paramsInfo: object });
  const shared = bodies.find(({ action }) => action === 'generated');
  expect(shared?.paramsInfo).toMatchObject({ zumivoItemId: itemId });
  // The product can still be shared, but the link must not invite anyone to the expired team.
  expect(shared?.paramsInfo).not.toHaveProperty('zumivoTeamDealId');

  opener.close();
  opener.open(createScreenLink('MyOrderListScreen'));
  await opener.press('팀 모집 재도전하기');
  // The friend may follow the link only after the request to reopen the team has been sent.
  await backend.waitForRequests('/orders/team-deals/start-times');
  setDateOffset(60_000);
  // The friend's app is still running, so this link reaches an open app instead of launching it.
  friend.openLink(oldLink);
  await friend.press(joinButton);
  await pressToPay(friend);
  await friend.waitForMessage('바로 상품 준비를 시작할게요.');
  // Looks for the original `_id`, because reopening must continue the existing order and not
  // create another. The member has other orders too, so the list is only searched.
  expect(await opener.fetchAsUser('/backend/orders')).toContainEqual(
    expect.objectContaining({ _id: order._id, status: 'pre-shipping' }),
  );
});

test('an open team in the feed can be joined', async () => {
  const phone = await createPhone(backend, { phoneNumber }, { hasTabs: true });
  // Uses the fourth team, because the first teams in the list expire soon.
  const [, , , team] = await phone.fetchAsUser('/backend/users/feeds/general-teampurchase');
  const [review] = await phone.fetchAsUser('/backend/users/feeds/general-review');
  // Waits until the tapped product is the only one whose title is shown, so that the next step
  // can't act on the previous page.
  const open = async ({ itemTitle }: { itemTitle: string }) => {
    await phone.press(itemTitle);
    await waitFor(() => expect(getProductTitles(phone)).toEqual([itemTitle]));
  };
  phone.open('zumivo://appLink?screen=MainCImminentScreen');
  await phone.press('구매후기', 'tab');
  await open(review.itemInfo);
  phone.pressBack();
  await phone.press('성공임박 팀구매', 'tab');
  // Waits, because within a second the tap would count as a double tap.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  await open(team.itemInfo);
  await phone.press(joinButton);
  await pressToPay(phone);
  // No success message is awaited here, so the check repeats until the order has reached the
  // backend.
  await waitFor(async () =>
    expect(await fetchOrders(phone)).toMatchObject([{ teamDealId: team._id }]),
  );
});
