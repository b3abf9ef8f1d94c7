import { deliveryInstructionsOf } from './deliveryInstructionsOf';

test.each([
  [{ receivingMethod: 'door' }, '없음', '문 앞'],
  [{ receivingMethod: 'etc', frontDoorPassword: '#12' }, '#12', '기타'],
  [{}, '없음', ''],
])('delivery instructions for %j', (address, code, expected) => {
  const [door, method] = deliveryInstructionsOf(address);
  expect([door, method]).toEqual([`공동현관 비밀번호 : ${code}`, `배송 수령 방법 : ${expected}`]);
});
