/** Why the backend takes no code for a phone number, by its status. */
export const codeRefusals: Record<number, string> = {
  400: '인증번호가 일치하지 않습니다. 다시 확인해주세요.',
  410: '인증번호를 더 이상 사용할 수 없습니다.\n새 인증번호를 받아주세요.',
  429: '인증번호를 너무 많이 틀렸습니다.\n한 시간 뒤에 다시 시도해주세요.',
};
