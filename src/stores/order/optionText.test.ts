import type { Order } from '../../net/records/Order';
import { optionText } from './optionText';

const optionsInfo = {
  optionNames: ['색상', '크기'],
  totalOptions: [
    [{ name: '빨강' }, { name: '파랑' }],
    [{ name: 'M' }, { name: 'L' }],
  ],
};

test.each([
  ['the selected options', '색상 : 파랑, 크기 : L', { 0: 1, 1: 1 }, optionsInfo],
  [
    'the first option of each group if nothing is selected',
    '색상 : 빨강, 크기 : M',
    undefined,
    optionsInfo,
  ],
  [
    'the fallback for an option that no longer exists',
    '색상 : 빨강, ?',
    { 0: 0, 1: 7 },
    optionsInfo,
  ],
  ['nothing for a product without options', '', { 0: 0 }, { optionNames: [], totalOptions: [] }],
  ['nothing if the options are unknown', '', { 0: 0 }, undefined],
])('shows %s', (_label, text, selectedOption, info) => {
  const order = { itemInfo: { optionsInfo: info }, selectedOption } as never as Order;
  expect(optionText(order, '?')).toBe(text);
});
