/** What stands above a list when the time of its quest is over. */
export const questOutcome = {
  booked: '축하합니다! 그로비오에서 보상을 확인하세요!',
  failed: '보상을 아직 받지 못했어요',
};
