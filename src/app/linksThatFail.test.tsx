import { waitFor } from '@testing-library/react-native';
import { moveDate } from '../../backend/moveDate';
import { testBackend } from '../../backend/startTestBackend';
import { deviceKeys } from '../platform/deviceKeys';
import { createPhone } from './phoneInTest';

const backend = testBackend();
const sendInvitation = async () => (await backend.act('user', { userName: '이보람' })).user._id;
const linkThat = (pairs: string) => `zumivo://appLink/?${pairs}`;

test('an invitation to the farm stays until it is open, also when the application ends before that', async () => {
  const phone = await createPhone(backend, {});
  await backend.local('rules', { path: '/games/*', drop: true });
  phone.open(linkThat(`shareType=GrovioGganbuInvite&zumivoInvitorId=${await sendInvitation()}`));
  await phone.sees('링크를 열지 못했어요');
  phone.close();
  await backend.clearRules();
  phone.open();
  expect((await phone.page()).source.uri).toContain('enteringType=gganbuSuccess');
  await waitFor(() => expect([...phone.stored.keys()]).not.toContain(deviceKeys.dynamicLink));
});

test('whatever a link has to ask can be asked again', async () => {
  const inviter = await sendInvitation();
  const phone = await createPhone(backend, {});
  phone.open();
  const checkIn = `shareType=CheckInInviteFriends&zumivoInvitorId=${inviter}`;
  const links: [pairs: string, path: string, opened: string][] = [
    ['shareType=GrovioQRBonus', '/games/common/get-share-type-list', 'GrovioQRBonus'],
    [
      'shareType=GrovioDealEvent',
      '/games/general/get-specific-ongoing-grovio-info',
      'GrovioDealEvent',
    ],
    ['shareType=NewDailyCheckInScreen', '/event-page-mapping', 'dailyCheckIn'],
    [`${checkIn}&pageName=WebScreen`, '/users/check-in-invite/invitor-user', '이보람님의 초대장'],
    [`shareType=friendInvite&zumivoUserId=${inviter}`, `/users/basics/${inviter}`, '친구 수락'],
  ];
  for (const [place, [pairs, path, opened]] of links.entries()) {
    // Two links within three seconds would pass for one.
    moveDate(place * 4000);
    await backend.local('rules', { path, status: 500, times: 1 });
    phone.follow(linkThat(pairs));
    await phone.answer('링크를 열지 못했어요', '다시 시도');
    if (opened.includes(' ')) await phone.sees(opened);
    else expect((await phone.page()).source.uri).toContain(opened);
    phone.back();
  }
});
