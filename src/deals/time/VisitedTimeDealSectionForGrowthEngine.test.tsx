/*
 * Runs `VisitedTimeDealSectionForGrowthEngine` against the test backend, from the response to the
 * product page. It checks the texts of the card, its picture under both settings of the safe
 * search, and the parameters that a tap passes on.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { testBackend } from '../../../backend/startTestBackend';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { UserStore } from '../../stores/UserStore';
import { getSafeThumbnail } from '../../ui/pictures/getSafeThumbnail';
import { VisitedTimeDealSectionForGrowthEngine } from './VisitedTimeDealSectionForGrowthEngine';

const backend = testBackend();

test('a tap on a previously viewed product opens its hourly deal', async () => {
  // The deal price of 6,900 won is 31% below the individual price of 10,000 and 3,000 won below
  // the team price of 9,900. Those are the texts expected below.
  const item = {
    _id: 'deal',
    itemId: 'apple',
    itemTitle: '사과',
    individualPurchasePrice: 10000,
    teamPurchasePrice: 9900,
    minDealTeamPurchasePrice: 6900,
    minDiscountAmount: 3000,
    mainImageUris: ['http://localhost:8080/pictures/apple.png'],
    isAgeLimited: true,
  };
  const path = '/items/visited-deal-items-v2';
  await backend.callLocalApi('rules', { path, body: { status: 200, data: [item] } });
  await openScreen({
    RewardScreen: () => (
      <VisitedTimeDealSectionForGrowthEngine enteringComponent="Shop" isViewable />
    ),
    ProductDetailScreen: null,
  });
  expect(await screen.findByText('더 저렴하게 구매하고 보상은 그대로!')).toBeTruthy();
  for (const text of ['31%', '6,900원', '3,000원 추가 할인'])
    expect(screen.getByText(text)).toBeTruthy();
  // A function, so that each check reads the source after the latest render.
  const picture = () => screen.UNSAFE_getByType(Image).props.source;
  expect(picture()).toBe(getSafeThumbnail(item, false));
  act(() => UserStore.setIsSafeSearchOff(true));
  expect(picture()).toBe(getSafeThumbnail(item, true));
  fireEvent.press(screen.getByText('사과'));
  // The page gets `itemId`, not the `_id` of the deal record, and the usual team price of 9,900
  // won.
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: {
      itemId: 'apple',
      type: 'timeDeal',
      enteringComponent: 'Shop_visitedTimeDealItems',
      isFrom: 'VisitedTimeDealHorizontal(Shop_visitedTimeDealItems)',
      nonDealTeamPurchasePrice: 9900,
    },
  });
});
