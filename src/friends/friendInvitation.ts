/*
 * Builds the message of a friend invitation and records a generated link, both with the signed-in
 * user's details from UserStore.
 */
import { AppConfig } from '../config/AppConfig';
import { UserStore } from '../stores/UserStore';

export function logInvitationLink(shareType: string, linkType: 'dynamicLink' | 'kakaoLink') {
  const { _id } = UserStore.userInfo;
  UserStore.uploadUserLinkUsage(
    `${AppConfig.webUrl}/?shareType=friendInvite&zumivoUserId=${_id}&linkType=${linkType}`,
    { shareType, zumivoUserId: _id, linkType },
    'generated',
  );
}

export function invitationText(link: string) {
  const { userName } = UserStore.userInfo;
  // Joining with line breaks turns the empty entries into blank lines between the paragraphs.
  return [
    `${userName}님이 고객님께 친구요청을 보냈어요.`,
    '',
    `${userName}님과 친구가 되어 주미보에서 같이, 더 즐겁게 쇼핑해보세요!`,
    '',
    `▼ 친구요청 확인하러 가기 ${link}`,
  ].join('\n');
}
