const receivingMethods: Record<string, string | undefined> = { door: '문 앞', etc: '기타' };

/** The code of the front door, and where to leave the parcel. */
export const deliveryInstructionsOf = ({
  frontDoorPassword,
  receivingMethod = '',
}: {
  frontDoorPassword?: string;
  receivingMethod?: string;
}) => [
  `공동현관 비밀번호 : ${frontDoorPassword || '없음'}`,
  `배송 수령 방법 : ${receivingMethods[receivingMethod] ?? ''}`,
];
