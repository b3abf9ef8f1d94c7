/*
 * Checks which queued modal is current on each screen, and how a 503 response of the backend
 * becomes a maintenance page in the same store.
 */
import { testBackend } from '../../backend/startTestBackend';
import { BackendApis } from '../net/BackendApis';
import { ModalStore } from './ModalStore';
import { setUpRequestSession } from './setUpRequestSession';
import { UserStore } from './UserStore';

const backend = testBackend();

test('shows the first queued modal that the current screen allows', () => {
  const coupon = { modalName: 'CouponModal', visibleAt: 'CouponScreen' };
  const notice = { modalName: 'CRMModal', visibleAt: 'All' };
  // The third entry shares its `modalName` with the second, so it is dropped although its screen
  // differs.
  ModalStore.setShowingQueue([coupon, notice, { ...notice, visibleAt: 'Search' }]);
  expect(ModalStore.showingQueue).toEqual([coupon, notice]);

  // The coupon stays queued while it is skipped, so it can return on its own screen.
  UserStore.setCurrentScreenName('Search');
  expect(ModalStore.currentModal).toBe(notice);
  UserStore.setCurrentScreenName('CouponScreen');
  expect(ModalStore.currentModal).toBe(coupon);
  // This route name matches on each screen, as 'All' does.
  const overTabs = { modalName: 'Notice', visibleAt: 'MainBottomTabNavigator' };
  ModalStore.setShowingQueue([{ ...coupon, visibleAt: 'Search' }, overTabs]);
  expect(ModalStore.currentModal).toBe(overTabs);
});

test('shows the maintenance message of the backend', async () => {
  setUpRequestSession();
  await backend.callLocalApi('rules', {
    path: '/users/coupons',
    status: 503,
    body: { mode: 'maintenance', html: '<p class="title">점검 중입니다</p>' },
  });
  expect(await BackendApis.getUserCoupons()).toBeUndefined();
  expect(ModalStore.maintenanceMode.visible).toBe(true);
  // `html` holds the whole page around the message, hence no exact comparison.
  expect(ModalStore.maintenanceMode.html).toContain('<p class="title">점검 중입니다</p>');
});
