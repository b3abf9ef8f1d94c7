/*
 * Tests the first-purchase offer on its real screen with a test backend, starting from a step that
 * is stored as the user's permanent mark. One test accepts the offer and follows the prices, the
 * order of the items and the effect of a press. The other moves the date to the end of the offer
 * and expects the screen to close.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { setDateOffset } from '../../../backend/setDateOffset';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { getScreenNames, openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { press } from '../../platform/pressInTest';
import { signInForTest } from '../../stores/signInForTest';
import { ToastStore } from '../../stores/ToastStore';
import { FirstConversionNudgeScreen } from './FirstConversionNudgeScreen';

const backend = testBackend();
// The offset outlives a test, so it's reset here to keep the hour added below out of other tests.
afterEach(() => setDateOffset(0));

test('accepting the first-purchase offer lowers the prices', async () => {
  await signInForTest(backend, { permanentMarks: { FirstConversionNudge_activeStep: 16 } });
  const item = (name: string, minDealTeamPurchasePrice: number) => ({
    _id: `deal of ${name}`,
    itemId: name,
    itemTitle: name,
    teamPurchasePrice: 18_000,
    minDealTeamPurchasePrice,
  });
  // The dearer deal comes first on purpose. After the offer is accepted, the item at 12,000 must
  // stand before the one at 13,000, which shows that the screen doesn't simply keep this order.
  const offered = [item('배', 13_000), item('사과', 12_000)];
  jest.spyOn(BackendApis, 'getTimeDealItems').mockImplementation(async (type) => ({
    status: 200,
    data: type === 'firstConversionNudgeDeal' ? offered : [],
  }));
  const screens = { Home: null, FirstConversionNudgeScreen, ProductDetailScreen: null };
  await openScreen(screens, 'FirstConversionNudgeScreen');
  expect(await screen.findAllByLabelText('18,000')).toHaveLength(2);
  // Before the offer is accepted, both items cost the full 18,000, and a press only adds a toast.
  await press('배');
  expect(ToastStore.toasts).toHaveLength(1);
  expect(getScreenNames()).not.toContain('ProductDetailScreen');
  await press('첫구매 할인 적용하기');
  await screen.findByLabelText('12,000');
  await press('확인');
  await screen.findByText('종료까지');
  screen.getByText('02');
  expect(screen.getAllByText(/^(배|사과)$/).map(({ props }) => props.children)).toEqual([
    '사과',
    '배',
  ]);
  // The confirm button has to disappear before the next press, which is meant for the item in the
  // list.
  await waitFor(() => expect(Boolean(screen.queryByText('확인'))).toBe(false));
  await press('배');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: '배', type: 'firstConversionNudgeDeal' },
  });
});

test('closes the screen when the offer ends', async () => {
  const hour = 3_600_000;
  const endedAt = new Date(Date.now() + hour).toISOString();
  const data = { dealAuth: [{ dealType: 'firstConversionNudgeDeal', endedAt }] };
  // The rule is in place before the sign-in and before the screen opens, so a status request from
  // either gets this end time.
  await backend.callLocalApi('rules', { path: '/users/deal/status', body: { status: 2000, data } });
  await signInForTest(backend, { permanentMarks: { FirstConversionNudge_activeStep: 42 } });
  await openScreen({ Home: null, FirstConversionNudgeScreen }, 'FirstConversionNudgeScreen');
  await screen.findByText('종료까지');
  // The offer ends one hour after the start of the test, so moving the date by the same hour
  // reaches its end without waiting.
  setDateOffset(hour);
  await waitFor(() => expect(getScreenNames()).toEqual(['Home']));
});
