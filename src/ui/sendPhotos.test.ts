import { alert } from '../platform/dialogs';
import { sendPhotos } from './sendPhotos';

jest.mock('../platform/dialogs');

test('photos that could not be uploaded are sent again, until the buyer gives up', async () => {
  const photos = [{ sourceUri: 'file:1', mime: 'image/jpeg', filename: '1.jpg' }];
  const send = jest.fn().mockResolvedValue(undefined);
  const choices = ['다시 보내기', '닫기', '다시 보내기'];
  jest.mocked(alert).mockImplementation((_title, _message, buttons) => {
    const choice = choices.shift();
    buttons?.find(({ text }) => text === choice)?.onPress?.();
  });
  expect(await sendPhotos(send, 'order', photos, '신청은')).toBe(false);
  const [[, , id]] = send.mock.calls;
  expect(send.mock.calls).toEqual(Array(4).fill(['order', photos, id]));

  send.mockResolvedValueOnce({ status: 400 }).mockResolvedValueOnce({ status: 200 });
  expect(await sendPhotos(send, 'order', photos, '신청은')).toBe(true);
});
