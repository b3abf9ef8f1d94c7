import { waitFor } from '@testing-library/react-native';
import { BackendApis } from '../../net/BackendApis';
import { requestSession } from '../../net/requestSession';
import { alert } from '../../platform/dialogs';
import { pendingPhotoUploads, uploadPhotos } from './uploadPhotos';

jest.mock('../../platform/dialogs');

test('uploads failed photos again as often as the user wants', async () => {
  const photos = [{ sourceUri: 'data:,1', mime: 'image/jpeg', filename: '1.jpg' }];
  const send = jest.spyOn(BackendApis, 'setOrderRefundImages').mockResolvedValue(undefined);
  const choices = ['다시 보내기', '닫기', '다시 보내기'];
  jest.mocked(alert).mockImplementation((_title, _message, buttons) => {
    const choice = choices.shift();
    buttons?.find(({ text }) => text === choice)?.onPress?.();
  });
  expect(await uploadPhotos('return', 'order', photos)).toBe(false);
  expect(send.mock.calls).toEqual(Array(2).fill(['order', photos]));

  send.mockResolvedValueOnce({ status: 400 }).mockResolvedValueOnce({ status: 200 });
  expect(await uploadPhotos('return', 'order', photos)).toBe(true);
});

test('skips a photo that no longer exists on the device', async () => {
  const photo = (sourceUri: string) => ({ sourceUri, mime: 'image/jpeg', filename: '1.jpg' });
  const send = jest.spyOn(BackendApis, 'setOrderQuestionImages').mockResolvedValue({ status: 200 });
  const here = photo('data:,1');
  expect(await uploadPhotos('question', 'order', [photo('blob:gone'), here])).toBe(true);
  expect(send.mock.calls.map(([, photos]) => photos)).toEqual([[here]]);
  expect(jest.mocked(alert).mock.calls).toEqual([
    [expect.anything(), expect.stringContaining('사진 1장')],
  ]);
});

test('keeps failed photos until the user has answered the retry dialog', async () => {
  const photos = [{ sourceUri: 'data:,1', mime: 'image/jpeg', filename: '1.jpg' }];
  jest.spyOn(BackendApis, 'setOrderRefundImages').mockResolvedValue(undefined);
  const sending = uploadPhotos('return', 'order', photos);
  await waitFor(() => expect(alert).toHaveBeenCalled());
  expect(await pendingPhotoUploads.pending()).toHaveLength(1);
  jest.mocked(alert).mock.calls[0]![2]![0]!.onPress!();
  expect(await sending).toBe(false);
  expect(await pendingPhotoUploads.pending()).toEqual([]);
});

test('offers a retry after the next sign-in if the session ended during the upload', async () => {
  const photos = [{ sourceUri: 'data:,1', mime: 'image/jpeg', filename: '1.jpg' }];
  const user = jest.spyOn(requestSession, 'userId').mockReturnValue('me');
  jest.spyOn(BackendApis, 'setOrderRefundImages').mockImplementation(async () => {
    user.mockReturnValue('guest');
    return undefined;
  });
  expect(await uploadPhotos('return', 'order', photos)).toBe(false);
  await pendingPhotoUploads.settle();
  expect(alert).not.toHaveBeenCalled();
  user.mockReturnValue('me');
  pendingPhotoUploads.settle();
  await waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  jest.mocked(alert).mock.calls[0]![2]![0]!.onPress!();
  await waitFor(async () => expect(await pendingPhotoUploads.pending()).toEqual([]));
});
