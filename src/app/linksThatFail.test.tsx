/*
 * Makes the requests behind a link fail and checks that the link isn't lost. An invitation that
 * couldn't be opened is kept on the phone and opened at the next start, while a link that fails in
 * the running app offers a retry at once. Rules at the backend cause the failures, and the same
 * link must work as soon as they are gone.
 */
import { waitFor } from '@testing-library/react-native';
import { setDateOffset } from '../../backend/setDateOffset';
import { testBackend } from '../../backend/startTestBackend';
import { deviceKeys } from '../platform/deviceKeys';
import { createPhone } from './phoneInTest';

const backend = testBackend();
const sendInvitation = async () =>
  (await backend.simulate('user', { userName: '이보람' })).user._id;
/**
 * A text with a space is looked for as a message in the app. One without, such as `gganbuSuccess`,
 * is taken as part of the address of the web page that must be open.
 */
const expectOpened = async (phone: Awaited<ReturnType<typeof createPhone>>, text: string) =>
  text.includes(' ')
    ? phone.waitForMessage(text)
    : expect((await phone.page()).source.uri).toContain(text);
const linkThat = (pairs: string) => `zumivo://appLink/?${pairs}`;

test.each([
  ['the farming game', '/games/*', 'GrovioGganbuInvite&zumivoInvitorId', 'gganbuSuccess'],
  ['become friends', '/users/basics/*', 'friendInvite&zumivoUserId', '친구 수락'],
])(
  "if an invitation to %s can't be opened, the app opens it at the next start",
  async (_label, path, shareType, opened) => {
    const phone = await createPhone(backend, {});
    await backend.callLocalApi('rules', { path, drop: true });
    // The table's share type ends with the name of the next parameter, so
    // `friendInvite&zumivoUserId` becomes `shareType=friendInvite&zumivoUserId=` followed by the
    // inviter's id.
    phone.open(linkThat(`shareType=${shareType}=${await sendInvitation()}`));
    await phone.waitForMessage('링크를 열지 못했어요');
    phone.close();
    await backend.clearRules();
    phone.open();
    await expectOpened(phone, opened);
    // Once opened, the link must be gone from storage, or later starts would open it again.
    await waitFor(() => expect([...phone.stored.keys()]).not.toContain(deviceKeys.dynamicLink));
  },
);

test('offers a retry if the request for a link fails', async () => {
  const inviter = await sendInvitation();
  const phone = await createPhone(backend, {});
  phone.open();
  const checkIn = `shareType=CheckInInviteFriends&zumivoInvitorId=${inviter}`;
  const links: [pairs: string, path: string, opened: string, status?: number][] = [
    ['shareType=GrovioQRBonus', '/games/common/get-share-type-list', 'GrovioQRBonus'],
    [
      'shareType=GrovioDealEvent',
      '/games/general/get-specific-ongoing-grovio-info',
      'GrovioDealEvent',
    ],
    [
      `shareType=GrovioPuppyInvite&zumivoInvitorId=${inviter}`,
      '/games/puppy/invite',
      'GrovioPuppyInvite',
      401,
    ],
    ['shareType=NewDailyCheckInScreen', '/event-page-mapping', 'dailyCheckIn'],
    [`${checkIn}&pageName=WebScreen`, '/users/check-in-invite/invitor-user', '이보람님의 초대장'],
    [`shareType=friendInvite&zumivoUserId=${inviter}`, `/users/basics/${inviter}`, '친구 수락'],
  ];
  for (const [index, [pairs, path, opened, status = 500]] of links.entries()) {
    // Moves the clock, because the app ignores a second link within three seconds.
    setDateOffset(index * 4000);
    // The rule is used up by the first request, so the retry gets a real response. The status is
    // 500 unless the row has its own, like the 401 above.
    await backend.callLocalApi('rules', { path, status, times: 1 });
    phone.openLink(linkThat(pairs));
    await phone.answerDialog('링크를 열지 못했어요', '다시 시도');
    await expectOpened(phone, opened);
    // The simulated back key doesn't reach modals, and the next modal waits until this one is closed.
    for (const closeButton of phone.findAll('닫기')) await phone.tap(closeButton);
    phone.pressBack();
  }
});
