/*
 * Follows a chosen photo from the preview through the upload to its end, against a test backend
 * whose rules can refuse the request or lose its response. Each case compares what the user sees
 * with the URL in the user's record, which must stay the old one until the upload ends.
 */
import { testBackend } from '../../../backend/startTestBackend';
import { signInForTest } from '../signInForTest';
import { UserStore } from '../UserStore';
import { getProfilePhotoUri, saveProfilePhoto } from './profilePhoto';

const backend = testBackend();

const photo = {
  sourceUri: 'data:image/png;base64,iVBORw0KGgo=',
  mime: 'image/png',
  filename: 'me.png',
};
const upload = '/users/profiles/images';

test.each([
  ['is visible to others once it is uploaded', {}, true],
  ['is visible to others even if the response is lost', { lose: true }, true],
  ['disappears if the backend refuses it', { status: 400 }, false],
  ['disappears if the upload fails', { status: 503 }, false],
])('a chosen photo is shown to the user at once, and %s', async (_end, rule, isAccepted) => {
  await signInForTest(backend);
  const { userImageUri: before } = UserStore.userInfo;
  // A plain success needs no rule. The lost response does need one, although that case ends as
  // accepted.
  if (!isAccepted || 'lose' in rule)
    await backend.callLocalApi('rules', { path: upload, times: 1, ...rule });

  // Not awaited yet, because the next two checks need the state during the upload.
  const change = saveProfilePhoto(photo);
  expect(getProfilePhotoUri()).toBe(photo.sourceUri);
  expect(UserStore.userInfo.userImageUri).toBe(before);
  expect(await change).toBe(isAccepted);
  const { userImageUri } = UserStore.userInfo;
  expect(getProfilePhotoUri()).toBe(userImageUri);
  if (isAccepted) expect(userImageUri).toMatch(/^http.*\/photos\//);
  else expect(userImageUri).toBe(before);
});
