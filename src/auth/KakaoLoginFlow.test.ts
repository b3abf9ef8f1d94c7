import { testBackend } from '../../backend/startTestBackend';
import { takeLaunchLink } from '../links/launchLink';
import type { SignInProduct } from '../navigation/SignInParams';
import type { AppNavigation } from '../navigation/useAppNavigation';
import { deviceKeys } from '../platform/deviceKeys';
import { writeStored } from '../platform/storage';
import { OrderStore } from '../stores/OrderStore';
import { enterAsGuestForTest } from '../stores/signInForTest';
import { UserStore } from '../stores/UserStore';
import { KakaoLoginFlow, type SignInLinkParams } from './KakaoLoginFlow';
import { updateCartInviteDiscounts } from './updateCartInviteDiscounts';

const backend = testBackend();

const navigate = jest.fn();
const navigation = { navigate } as unknown as AppNavigation;

beforeEach(async () => {
  navigate.mockClear();
  OrderStore.resetItemInfo();
  await enterAsGuestForTest();
});

const pressAs = (
  accessToken: string,
  origin?: string,
  link?: SignInLinkParams,
  product?: SignInProduct,
) => KakaoLoginFlow.pressKakaoLogin(navigation, { accessToken }, origin, link, product);

test('sends the data and consents from Kakao', async () => {
  await writeStored(deviceKeys.dynamicLink, 'zumivo://appLink?shareType=Wempa_a');
  await takeLaunchLink();
  expect(await pressAs('kakao-member', 'myInfo')).toEqual({ success: true });
  const [request] = await backend.callLocalApi('requests?path=/users/login/app/kakao/v2');
  expect(request.body).toMatchObject({
    countryCode: '82',
    phoneNumber: '01033334444',
    birthYear: '1995',
    birthMonthAndDay: '0817',
    appPushConsent: true,
    marketingConsent: false,
    nightMarketingConsent: false,
    signUpDynamicLinkParams: { shareType: 'Wempa_a' },
  });
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['becomes a member although the response is lost', false],
  ['is signed in on the second try if the response with the user record is lost too', true],
])('a guest %s', async (_label, isUnknown) => {
  backend.allowErrors('/users/login/app/kakao/v2');
  const lose = (path: string) => backend.callLocalApi('rules', { path, lose: true, times: 1 });
  await lose('/users/login/app/kakao/v2');
  if (isUnknown) {
    await lose('/legacy/api/v1/users/me');
    expect(await pressAs('kakao-new')).toBeUndefined();
  }
  expect(await pressAs('kakao-new')).toEqual({ success: true });
  expect(UserStore.userInfo.needsLogin).toBe(false);
});

const product = { productId: 'p1', enteringComponent: null, isFrom: 'Home_추천' };
const invitation = { webCheckIn: true, zumivoInvitorId: 'i1', checkInInvitorName: '김 & 이' };
test.each([
  [
    'the product page',
    ['ProductDetailScreen', {}, product],
    'ProductDetailScreen',
    { itemId: 'p1', enteringComponent: 'Home_추천', isFrom: 'Home_추천' },
  ],
  [
    'the deal in which the product was found',
    ['ProductDetailScreen', {}, { ...product, isFrom: 'TimeDealScreen' }],
    'TimeDealScreen',
    undefined,
  ],
  [
    'the product page, if the deal has no screen',
    ['ProductDetailScreen', {}, { ...product, isFrom: 'SomeDeal' }],
    'ProductDetailScreen',
    expect.objectContaining({ itemId: 'p1' }),
  ],
  [
    'the farming game, where nothing is planted yet',
    ['GrovioQuickLink', { isFromGrovioLink: true, shareType: 's' }],
    'GrovioMain',
    expect.objectContaining({ isAlreadyExist: false, isFromGrovioLink: true, shareType: 's' }),
  ],
  [
    'the check-in page, with the params of the invitation',
    ['DailyCheckinQuickLink', invitation],
    'WebScreen',
    {
      eventPageMapping: expect.objectContaining({
        redirectUrl: expect.stringMatching(
          /\/\?token=[^&]+&zumivoInvitorId=i1&checkInInvitorName=[^&]+&randomString=\w+$/,
        ),
      }),
    },
  ],
] as const)(
  'a new member continues at %s',
  async (_label, [origin, link, context], screen, params) => {
    await pressAs('kakao-new', origin, link, context);
    expect(navigate).toHaveBeenCalledTimes(1);
    expect(navigate.mock.calls[0]).toEqual(params === undefined ? [screen] : [screen, params]);
  },
);

test.each([
  ['Pemzi', 'PemziScreen'],
  ['Shorts', 'ShortsScreen'],
  ['Lokri', 'LokriScreen'],
  ['Nubelo', 'NubeloScreen'],
  ['Drama', 'Drama'],
])('a sign-in for %s continues at %s', async (origin, screen) => {
  await pressAs('kakao-new', origin);
  expect(navigate.mock.lastCall![0]).toBe(screen);
});

test.each([
  ['a checkout without products', 'OrderMain'],
  ['an unknown product', 'ProductDetailScreen'],
  ['an unknown screen', 'constructor'],
])('opens no screen after a sign-in that started at %s', async (_label, origin) => {
  expect(await pressAs('kakao-new', origin)).toEqual({ success: true });
  expect(navigate).not.toHaveBeenCalled();
});

test("doesn't apply an invite discount if the cart now contains another product", async () => {
  const putInCart = (itemId: string) =>
    OrderStore.updateUserOrderByIndex(0, { quantity: 1, itemInfo: { itemId } as never });
  putInCart('p1');
  const body = { status: 2000, data: { orderId: 'o1', paramsInfo: { invitorId: 'friend' } } };
  await backend.callLocalApi('rules', { path: '/users/link-received-info', delayMs: 200, body });
  const repricing = updateCartInviteDiscounts(true);
  putInCart('p2');
  await repricing;
  const [entry] = OrderStore.currentUserOrdersList;
  expect(entry!.itemInfo).toEqual({ itemId: 'p2' });
  expect(entry!.isInitialTeamDealLinkInvited).toBeUndefined();
});

test('removes the invite discount from the cart if a member without an invitation signs in', async () => {
  const selectedOption = { individualPurchasePrice: 10_000, teamPurchasePrice: 10_000 };
  OrderStore.updateUserOrderByIndex(0, {
    quantity: 1,
    selectedOption,
    isInitialTeamDealLinkInvited: true,
    itemInfo: { itemId: 'p1', invitorId: 'friend', invitedOrderId: 'o1' } as never,
  });
  OrderStore.setItemTotalPriceByIndex(10_000, 0);
  expect(OrderStore.currentUserOrdersList[0]!.initialLinkShareDiscountAmount).toBe(500);

  await pressAs('kakao-member', 'OrderMain');
  expect(OrderStore.currentUserOrdersList[0]).toMatchObject({
    isInitialTeamDealLinkInvited: false,
    initialLinkShareDiscountAmount: 0,
  });
  expect(navigate).toHaveBeenCalledWith(
    'OrderMain',
    expect.objectContaining({ itemInfo: expect.objectContaining({ itemId: 'p1' }) }),
  );
});
