/** Test cards that are declined, by the card's last four digits. */
export const refusalReasonByCardEnding: Record<string, string> = {
  '1146': '잔액 부족',
  '9305': '한도 초과',
  '1141': '거래 정지',
  '1140': '도난·분실',
  '1037': '교체된 카드',
  '3021': '유효기간 오류',
  '1186': '카드사 점검',
  '1145': '해지된 카드',
};
