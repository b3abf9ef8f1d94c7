/*
 * Checks that the app recovers when requests fail during start-up. The rules that make the backend
 * refuse have to be in place before the app opens, because the first requests leave right away.
 * Where a test presses the retry button, it clears the rules first, so that the new attempt can
 * succeed.
 */
import { plainProduct } from '../../backend/deals/plainProducts';
import { testBackend } from '../../backend/startTestBackend';
import { won } from '../text/won';
import { createProductLink } from './buyInTest';
import { createPhone } from './phoneInTest';
import { createScreenLink } from './screenLinkInTest';

const backend = testBackend();
/**
 * With `times`, only that many requests are refused. Without it the refusal lasts until
 * `clearRules`.
 */
const refuse = (path: string, times?: number) =>
  backend.callLocalApi('rules', { path, status: 500, times });
const switches = '/legacy/api/v1/users/toggles';

test('a product page shows the price with a coupon, even if loading the coupons failed at start-up', async () => {
  const path = '/users/coupons';
  const coupon = {
    _id: 'thanks',
    expiresAt: new Date(Date.now() + 864_000_000),
    couponInfo: { discountType: 'amount', value: 1000, couponTitle: '재구매 감사 쿠폰' },
  };
  await refuse(path, 1);
  // Takes effect once the single refusal above is used up, so the coupon can only come from a
  // second request.
  await backend.callLocalApi('rules', { path, body: { status: 200, data: [coupon] } });
  const phone = await createPhone(backend, {});
  phone.open(createProductLink(plainProduct));
  // The coupon takes 1000 off the team price. The full price here would mean that the coupons were
  // never loaded again.
  await phone.waitForMessage(won(plainProduct.variants[0]!.teamPurchasePrice - 1000));
});

test('loads missing categories on a retry', async () => {
  await backend.simulate('toggles', { toggles: [{ bestDealSeeMore: true }] });
  // The toggles fail once but the categories keep failing, so the page gets as far as its own
  // error message.
  await refuse(switches, 1);
  await refuse('/items/categories/trees');
  const phone = await createPhone(backend, {});
  phone.open(createScreenLink('BestDealScreen'));
  await phone.waitForMessage('카테고리를 불러오지 못했어요.');
  // Has to come before the retry, which would otherwise be refused as well.
  await backend.clearRules();
  await phone.press('다시 시도');
  await phone.press('순위 더 보기');
  await phone.waitForMessage(/전체 순위$/);
});

test('an event page offers a retry if the feature toggles fail to load', async () => {
  // The failing page makes React log an error, which is expected here.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await backend.simulate('toggles', { toggles: [{ GrovioCoffeeEvent: true }] });
  // Refuses every attempt, so the page can't find out whether its event is switched on.
  await refuse(switches);
  const phone = await createPhone(backend, {});
  phone.open(createScreenLink('GrovioCoffeeEventScreen'));
  await phone.waitForMessage('화면을 불러오지 못했어요');
  await backend.clearRules();
  await phone.press('다시 시도');
  await phone.find('그로비오 시작하기');
});
