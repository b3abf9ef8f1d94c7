/*
 * Plays through purchases and links on a simulated phone against a local test backend. The tests
 * share one pattern: they prepare the account, open a screen or a link, and use rules to hold or
 * replace a response at a chosen path. Then they check what the buyer reads and, where it matters,
 * which orders the backend has.
 */
import { waitFor } from '@testing-library/react-native';
import { Share } from 'react-native';
import { plainProduct } from '../../backend/deals/plainProducts';
import { fixtureProducts } from '../../backend/seeds/productList';
import { testBackend } from '../../backend/startTestBackend';
import { continueToCheckout, fetchOrders, getProductTitles, pressToPay } from './buyInTest';
import { createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();

test.each([
  ['the farming game', 'GrovioDealEvent', '/games/general/get-specific-ongoing-grovio-info'],
  ['a bonus in the farming game', 'GrovioQRBonus', '/games/common/get-share-type-list'],
  ['the check-in', 'DailyCheckInScreenB', '/event-page-mapping'],
])(
  "a slow response for a link to %s doesn't interrupt a purchase",
  async (_label, shareType, path) => {
    const phone = await createPhone(backend, { phoneNumber: '01011112222' }, { hasTabs: true });
    await backend.simulate('lead', { itemIds: [plainProduct._id] });
    phone.open();
    await phone.waitForMessage(plainProduct.title);
    // Holds the response that the link needs, so that it can be released later, in the middle of
    // the purchase.
    await backend.callLocalApi('rules', { path, hold: true });
    phone.openLink(`zumivo://appLink/?shareType=${shareType}`);
    await waitFor(async () =>
      expect(await backend.callLocalApi(`requests?path=${path}`)).toHaveLength(1),
    );

    await phone.pressCard(plainProduct.title);
    await continueToCheckout(phone);
    // Releases the held response while the checkout is open. If the app still followed the link
    // now, the buyer would be taken away from the payment.
    await backend.call('DELETE', '/__local/rules');
    await backend.waitForRequests(path);
    await pressToPay(phone);
    await phone.waitForMessage('구매 완료');
    expect(await fetchOrders(phone)).toMatchObject([{ status: 'pre-shipping' }]);
  },
);

test.each([
  ['asks an unverified user to verify their age', false],
  ['opens for a verified user after a confirmation', true],
])('a link to an adult product %s', async (_label, isAdultAuthenticated) => {
  const { _id: itemId, title } = fixtureProducts.ageLimited;
  const phone = await createPhone(backend, { isAdultAuthenticated });
  phone.open(createScreenLink('ProductDetailScreen', { itemId }));
  await phone.press('확인하기');
  await phone.answerDialog('');
  // The verified user ends at the product. For the unverified one the test goes on, and the title
  // must not be visible behind the request to verify.
  if (isAdultAuthenticated) return waitFor(() => expect(getProductTitles(phone)).toEqual([title]));
  await phone.waitForMessage('간편 본인인증');
  expect(phone.view().queryByText(title)).toBeNull();
});

test("ignores a team's share link if it leads to another website", async () => {
  const phone = await createPhone(backend, { phoneNumber: '01088889999' });
  const orders = await phone.fetchAsUser('/backend/orders');
  const order = orders.find(({ status }: { status: string }) => status === 'team-gathering');
  order.teamDealInfo.masterShareLink = 'https://evil.example/team';
  order.teamDealInfo.restartedAt = new Date().toISOString();
  // Replaces the response with the changed list, so the foreign link reaches the app as if the
  // backend had sent it.
  await backend.callLocalApi('rules', { path: '/orders', body: { status: 200, data: orders } });
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  phone.open(createScreenLink('ProductDetailScreen', { itemId: order.itemInfo.itemId }));
  await phone.press('공유');
  await waitFor(() => expect(share).toHaveBeenCalled());
  const { message } = share.mock.lastCall![0] as { message: string };
  // Sharing still works: the message goes out, with a link at the backend's own origin in place of
  // the foreign one.
  expect(message).toContain('님과 함께 구매하면');
  expect(message).toContain(`${backend.origin}/links/`);
  expect(message).not.toContain('evil');
});

test('checkout fetches the points balance before each payment with points', async () => {
  const phone = await createPhone(backend, { phoneNumber: '01011112222' });
  const give = (points: number) => backend.simulate('points', { userId: phone.user._id, points });
  await give(1000);
  phone.open(createScreenLink('DailyCheckInPointDeal'));
  await phone.pressCard('포인트로');
  await phone.press(/2인 팀구매 열기/);
  await phone.find(/^결제하기 버튼/);
  // The checkout was opened with 1000 points. Now 1000 - 999 = 1 is left, and the dialog can name
  // that 1 only if the balance is fetched again after the press.
  await give(-999);
  await pressToPay(phone);
  await phone.answerDialog('현재 1포인트 보유 중이에요.');

  // Restarts the app, so that no points balance is in memory.
  await give(999);
  // The balance is 1 + 999 = 1000 again, so the payment that was refused before can now succeed.
  phone.close();
  phone.open(createScreenLink('PrePayItemsScreen'));
  await phone.press('결제하기');
  await pressToPay(phone);
  await phone.waitForMessage('팀구매 열기 성공!');
});
