import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { useMarkQuestionBannerSeen } from './useMarkQuestionBannerSeen';

test.each([
  ['saves the time of the first visit', {}, {}, 1],
  ["doesn't save later visits", { permanentMarks: { checkedQuestionBanner: 'before' } }, {}, 0],
  [
    'saves nothing if `receivingOverProdNotification` is already defined',
    {},
    { receivingOverProdNotification: false },
    0,
  ],
])('%s', async (_label, user, setting, callCount) => {
  const setPermanentMarks = jest
    .spyOn(BackendApis, 'setPermanentMarks')
    .mockResolvedValue(undefined as never);
  UserStore.changeUserInfo({
    _id: 'me',
    permanentMarks: {},
    pushNotificationSetting: setting as never,
    ...user,
  });
  renderHook(useMarkQuestionBannerSeen);
  await act(async () => {});
  expect(setPermanentMarks).toHaveBeenCalledTimes(callCount);
  const marks = { checkedQuestionBanner: expect.stringMatching(/^\d{4}-\d\d-\d\dT/) };
  if (callCount) expect(setPermanentMarks).toHaveBeenCalledWith(marks, 'checkedQuestionBanner');
});
