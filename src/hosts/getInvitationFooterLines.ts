export const getInvitationFooterLines = (userName: string, service: string) => [
  '',
  '--------',
  '',
  `${userName}님이 ${service} 친구 초대 이벤트를 통해 발송한 메세지이며 안전한 메세지입니다.`,
];
