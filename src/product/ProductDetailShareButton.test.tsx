/*
 * Presses the share button on a test screen and checks the text that would be shared. The mocked
 * `useShare` keeps this text in `mockShared`, and the mocked link maker returns a fixed link and
 * records its arguments. User and orders are put into the real stores, so the search for the
 * user's team runs on them as it would in the app.
 */
import { AppConfig } from '../config/AppConfig';
import { openScreen } from '../navigation/screensInTest';
import { autoDismissDialogs, press } from '../platform/pressInTest';
import { OrderStore } from '../stores/OrderStore';
import { UserStore } from '../stores/UserStore';
import { ProductDetailShareButton } from './ProductDetailShareButton';

jest.mock('react-relay', () => ({
  ...jest.requireActual('react-relay'),
  useFragment: (_document: unknown, record: unknown) => record,
}));
/**
 * Keeps its value from one test to the next, so a test that expects no sharing has to clear it
 * first.
 */
let mockShared: string | undefined;
// The button's handler passes a function and not a finished text. Calling it here is what makes
// the link, so a refusal before this point leaves `mockShared` as it was.
jest.mock('../links/useShare', () => ({
  useShare: () => async (makeText: () => Promise<string>) => {
    mockShared = await makeText();
  },
}));
const mockLink = jest.fn(async (_of: object) => 'https://link');
jest.mock('../links/useShareLinkMakers', () => ({
  useShareLinkMakers: () => ({ createDynamicItemLink: mockLink }),
}));

/**
 * The two prices differ, so the test can tell which one was used: the text must name 9000 and not
 * 15,000.
 */
const productRef = {
  _id: 'apple',
  title: '꿀사과',
  mainImageUris: ['apple.png'],
  variantGroups: {
    dealVariantGroup: { minTeamPurchasePrice: 9000 },
    originalVariantGroup: { minTeamPurchasePrice: 15_000 },
  },
};
/**
 * Builds an order whose team is open by default: created just now, without members, and with a
 * threshold of 2. The ids contain the item's id, so an assertion shows which order was picked.
 */
const team = (itemId: string, status = 'team-gathering') => ({
  _id: `order of ${itemId}`,
  status,
  itemInfo: { itemId },
  teamDealId: `team for ${itemId}`,
  teamDealInfo: { createdAt: new Date().toISOString(), membersInfo: [], teamDealThreshold: 2 },
});

// The first case puts the team for another product in front, so picking simply the first order
// would fail. In the second, the order for the apple exists but has left `team-gathering`, and the
// link must carry no team.
test.each([
  ["a link to the user's open team", [team('pear'), team('apple')], 'team for apple'],
  [
    'a link without a team if the user has no open team for the product',
    [team('pear'), team('apple', 'pre-shipping')],
    undefined,
  ],
])('shares a product with its price and %s', async (_label, orders, teamDealId) => {
  // Replaces the reload of the orders, so the test sends no request for them and works with the
  // list set below.
  jest.spyOn(OrderStore, 'refetchUserOrdersList').mockResolvedValue(undefined as never);
  UserStore.changeUserInfo({ _id: 'me', userName: '김주미', needsLogin: false });
  OrderStore.setLoadedUserOrdersList(orders as never);
  await openScreen({ Page: () => <ProductDetailShareButton productRef={productRef as never} /> });
  await press('공유');
  // The price may have a comma or not, but the link must be the last thing in the text.
  expect(mockShared).toMatch(
    /김주미님과 함께 구매하면 꿀사과 할인특가 9,?000원!\s+https:\/\/link$/,
  );
  expect(mockLink).toHaveBeenLastCalledWith(
    expect.objectContaining({
      itemId: 'apple',
      userId: 'me',
      teamDealId,
      imageUrl: 'apple.png',
    }),
  );
});

// Either the product itself or the way the user came to it can rule out sharing. The button still
// appears in both cases, and the press is answered with a dialog.
test.each([
  ['from the farming game', { characteristic: { isGrovioItem: true } }, undefined],
  ['of the free store', {}, 'freeStore'],
])('refuses to share a product %s', async (_label, more, enteringComponent) => {
  const alertTexts = autoDismissDialogs();
  mockShared = undefined;
  UserStore.changeUserInfo({ needsLogin: false });
  const button = { productRef: { ...productRef, ...more } as never, enteringComponent };
  await openScreen({ Page: () => <ProductDetailShareButton {...button} /> });
  await press('공유');
  expect(alertTexts.mock.lastCall![1]).toContain('공유가 불가해요');
  expect(mockShared).toBeUndefined();
});

test('shares the existing link of a team', async () => {
  jest.spyOn(OrderStore, 'refetchUserOrdersList').mockResolvedValue(undefined as never);
  const report = jest
    .spyOn(UserStore, 'uploadUserLinkUsage')
    .mockImplementation(() => undefined as never);
  const masterShareLink = `${AppConfig.backendUrl}/share/1`;
  const order = team('apple');
  const teamDealInfo = { ...order.teamDealInfo, masterShareLink };
  // This team already has a link of its own, so the text must contain it in place of the one from
  // the mocked link maker.
  OrderStore.setLoadedUserOrdersList([{ ...order, teamDealInfo }] as never);
  UserStore.changeUserInfo({ _id: 'me', needsLogin: false });
  const button = { productRef: productRef as never, dealType: 'timeDeal' };
  await openScreen({ Page: () => <ProductDetailShareButton {...button} /> });
  await press('공유');
  expect(mockShared).toContain(masterShareLink);
  const shared = {
    zumivoItemId: 'apple',
    zumivoTeamDealId: 'team for apple',
    itemType: 'timeDeal',
  };
  // `slice(1)` leaves out the first argument, which this test doesn't check. The report must name
  // the product, the team and the deal type that the button received as a prop.
  expect(report.mock.lastCall!.slice(1)).toEqual([expect.objectContaining(shared), 'generated']);
});
