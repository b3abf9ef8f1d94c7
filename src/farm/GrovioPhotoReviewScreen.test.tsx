import { screen } from '@testing-library/react-native';
import { testBackend } from '../../backend/startTestBackend';
import { getScreenNames, openScreen } from '../navigation/screensInTest';
import type { PickedImage } from '../net/records/PickedImage';
import { autoDismissDialogs, press } from '../platform/pressInTest';
import { ModifyReviewScreen } from '../reviews/write/ModifyReviewScreen';
import { saveReviewDraft } from '../reviews/write/reviewDrafts';
import { OrderStore } from '../stores/OrderStore';
import { signInForTest } from '../stores/signInForTest';
import { GrovioPhotoReviewScreen } from './GrovioPhotoReviewScreen';

const backend = testBackend();
autoDismissDialogs();

test('a review earns water when it is submitted with the photos of a saved draft', async () => {
  await signInForTest(backend, { phoneNumber: '01088889999' });
  await OrderStore.loadUserOrdersList();
  const order = OrderStore.loadedUserOrdersList.find(({ status }) => status === 'reviewed')!;
  const { _id: orderId = '', itemInfo, selectedOption } = order;
  const photo = { sourceUri: 'data:image/png;base64,iVBORw0KGgo=', mime: 'image/png' };
  const form = { text: '맛'.repeat(30), ratingScore: 5, serviceScore: 5, isAnonymous: false };
  saveReviewDraft(orderId, { ...form, photos: [{ ...photo, filename: 'a.png' } as PickedImage] });
  const enteringComponent = 'Grovio_PhotoReviewScreen';
  OrderStore.setGrovioPhotoReviewItemsInfo([
    { _id: orderId, orderId, itemInfo, selectedOption, enteringComponent },
  ]);
  const screens = { GrovioPhotoReviewScreen, ModifyReviewScreen, TotalItemReviewScreen: null };
  await openScreen(screens);
  await press('사진 후기 작성하고 물 500g 받기');
  await press('구매 후기 수정완료');
  await screen.findByText('리뷰 작성 완료. 그로비오에서 보상을 받아주세요');
  expect(getScreenNames()).toEqual(['GrovioPhotoReviewScreen']);
});
