import { deliveryInstructionsOf } from './deliveryInstructionsOf';

test.each([
  ['a place at the door', { receivingMethod: 'door' }, '없음', '문 앞'],
  [
    'another place and a door code',
    { receivingMethod: 'etc', frontDoorPassword: '#12' },
    '#12',
    '기타',
  ],
  ['an address without instructions', {}, '없음', ''],
])('returns the delivery instructions for %s', (_label, address, code, expected) => {
  const [door, method] = deliveryInstructionsOf(address);
  expect([door, method]).toEqual([`공동현관 비밀번호 : ${code}`, `배송 수령 방법 : ${expected}`]);
});
