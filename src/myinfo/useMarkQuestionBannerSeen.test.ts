import { act, renderHook } from '@testing-library/react-native';
import { BackendApis } from '../net/BackendApis';
import { UserStore } from '../stores/UserStore';
import { useMarkQuestionBannerSeen } from './useMarkQuestionBannerSeen';

test.each([
  ["saves the user's first visit", {}, {}, 1],
  ["doesn't save another visit", { permanentMarks: { checkedQuestionBanner: 'before' } }, {}, 0],
  [
    "doesn't save a visit if the user has the setting `receivingOverProdNotification`",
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
});
