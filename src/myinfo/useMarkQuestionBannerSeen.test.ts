import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { useMarkQuestionBannerSeen } from './useMarkQuestionBannerSeen';

test.each([
  ['for the first time', {}, {}, 1],
  ['once more', { permanentMarks: { checkedQuestionBanner: 'before' } }, {}, 0],
  ['and is told of answers', {}, { receivingOverProdNotification: false }, 0],
])('who is where questions are asked %s', async (_label, user, setting, callCount) => {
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
});
