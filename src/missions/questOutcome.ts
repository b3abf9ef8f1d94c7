/** What stands above a list when the time of its quest is over. Whether the reward was booked is unknown at first. */
export function questOutcome(
  isBooked: boolean | undefined,
  booked = '축하합니다! 그로비오에서 보상을 확인하세요!',
): string {
  if (isBooked === undefined) return '보상을 확인하고 있어요';
  return isBooked ? booked : '보상을 아직 받지 못했어요';
}
