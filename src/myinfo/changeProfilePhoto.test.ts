import { pickProfilePhoto } from '../auth/pickProfilePhoto';
import { alert } from '../platform/dialogs';
import { changeOwnPhoto } from '../stores/user/ownPhoto';
import { changeProfilePhoto } from './changeProfilePhoto';

jest.mock('../auth/pickProfilePhoto', () => ({ pickProfilePhoto: jest.fn() }));
jest.mock('../platform/dialogs', () => ({ alert: jest.fn() }));
jest.mock('../stores/user/ownPhoto', () => ({ changeOwnPhoto: jest.fn() }));

test.each([
  ['taken', 'photo', true, 0],
  ['refused', 'photo', false, 1],
  ['never chosen', undefined, false, 0],
])('a picture that is %s', async (_how, photo, isTaken, complaints) => {
  jest.mocked(pickProfilePhoto).mockResolvedValue(photo as never);
  jest.mocked(changeOwnPhoto).mockResolvedValue(isTaken);
  await changeProfilePhoto();
  expect(jest.mocked(changeOwnPhoto).mock.calls).toEqual(photo ? [[photo]] : []);
  expect(alert).toHaveBeenCalledTimes(complaints);
});
