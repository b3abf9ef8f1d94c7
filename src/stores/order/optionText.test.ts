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
  ['색상 : 파랑, 크기 : L', { 0: 1, 1: 1 }, optionsInfo],
  ['색상 : 빨강, 크기 : M', undefined, optionsInfo],
  ['색상 : 빨강, ?', { 0: 0, 1: 7 }, optionsInfo],
  ['', { 0: 0 }, { optionNames: [], totalOptions: [] }],
  ['', { 0: 0 }, undefined],
])('%j', (text, selectedOption, info) => {
  const order = { itemInfo: { optionsInfo: info }, selectedOption } as never as Order;
  expect(optionText(order, '?')).toBe(text);
});
