import { testBackend } from '../../../backend/startTestBackend';
import { setUpRequestSession } from '../setUpRequestSession';
import { startSessionForTest } from '../signInForTest';
import { UserStore } from '../UserStore';

const backend = testBackend();
beforeAll(setUpRequestSession);

test("uploads the phone book without the user's own number", async () => {
  await startSessionForTest(backend, { phoneNumber: '01011112222' });
  await UserStore.loadUserInfo();
  const entry = (familyName: string, number: string) => ({
    familyName,
    givenName: '보람',
    phoneNumbers: [{ number }],
  });
  const book = [entry('이', '010-3333-4444'), entry('나', '010-1111-2222')];
  const contacts = [{ name: '이보람', phoneNumber: '01033334444' }];
  for (const [upload, base, path] of [
    [UserStore.uploadUserContacts, 'backend', '/users/contacts'],
    [UserStore.uploadShortsContacts, 'shorts-backend', '/users/contacts'],
    [UserStore.uploadLuckyBoxEventContacts, 'backend', '/viralEngines/lucky-box/contacts'],
    [
      UserStore.uploadGrovioPhoneBookGganbuContacts,
      'grovio-backend',
      '/games/phone-book-gganbu/contacts',
    ],
  ] as const) {
    await upload(book);
    expect((await backend.requests(path)).at(-1)).toMatchObject({ base, body: { contacts } });
  }
  // The user record must not contain the contacts, because hosted pages get the whole record.
  await UserStore.loadUserInfo(true);
  expect(JSON.stringify(UserStore.userInfo)).not.toContain('이보람');
});
