/*
 * Walks through joining the program and buying: the rules, the confirmation, the list, and then a
 * second visit that goes straight to the products. The backend calls are replaced by spies, while
 * the real stores carry the agreement from the first visit to the second.
 */
import { screen } from '@testing-library/react-native';
import { navigationRef } from '../../navigation/navigationRef';
import { openScreen } from '../../navigation/screensInTest';
import { BackendApis } from '../../net/BackendApis';
import { answerDialog, press } from '../../platform/pressInTest';
import { UserStore } from '../../stores/UserStore';
import { ReviewExperienceTab } from './ReviewExperienceTab';

jest.mock('../../platform/dialogs', () => ({ alert: jest.fn() }));

test('lists the products after an invited member has joined the program', async () => {
  // The unrelated `other` mark and the invitation's `eventDate` are there to prove that joining
  // keeps both.
  const permanentMarks = { other: 'mark', reviewExperienceInfo: { eventDate: 'today' } };
  UserStore.changeUserInfo({ permanentMarks });
  const product = (_id: string, eventStockNumber: number) => ({
    _id,
    itemTitle: `상품 ${_id}`,
    teamPurchasePrice: 9000,
    eventStockNumber,
  });
  const loadReviewExperienceItems = jest.spyOn(BackendApis, 'loadReviewExperienceItems');
  // The first page starts at 0 and has two products. Any later start returns an empty page, which
  // ends the paging.
  loadReviewExperienceItems.mockImplementation(
    async (start) =>
      ({ status: 200, data: start ? [] : [product('1', 0), product('2', 7)] }) as never,
  );
  const setReviewExperiencePermanentMarks = jest
    .spyOn(BackendApis, 'setReviewExperiencePermanentMarks')
    .mockResolvedValue(undefined as never);
  const screens = { Reviews: ReviewExperienceTab, ProductDetailScreen: null };
  await openScreen(screens);
  await press('동의하고 참여하기');
  // The button alone must not record the agreement; only the dialog's answer does.
  expect(setReviewExperiencePermanentMarks).not.toHaveBeenCalled();
  await answerDialog('확인');
  expect(setReviewExperiencePermanentMarks).toHaveBeenCalledTimes(1);
  // Joining the program doesn't remove the invitation.
  expect(UserStore.userInfo.permanentMarks).toMatchObject(permanentMarks);
  await screen.findByText('상품 1');
  screen.getByText('재고 소진');
  screen.unmount();

  await openScreen(screens);
  await screen.findByText('상품 2');
  // This product has no stock, so the tap must leave the user on the same screen.
  await press('상품 1');
  expect(navigationRef.getCurrentRoute()?.name).toBe('Reviews');
  await press('체험하기');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'ProductDetailScreen',
    params: { itemId: '2', type: 'reviewExperience' },
  });
});
