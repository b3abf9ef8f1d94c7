import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { ReasonNode } from '../../stores/order/buildReasonTree';
import { ReasonRows } from './ReasonRows';

const reason = (name: string, reasons: ReasonNode[] = []) =>
  ({ name, reasons, notice: `${name}의 비용` }) as ReasonNode;
const reasons = [
  reason('상품 문제', [reason('파손', [reason('상자')]), reason('오배송')]),
  reason('단순 변심', [reason('색상')]),
  reason('배송 지연'),
];
const Form = () => {
  const [selected, setSelected] = useState<ReasonNode[]>([]);
  return (
    <ReasonRows
      selected={selected}
      isDisabled={({ name }) => name === '배송 지연'}
      onSelect={setSelected}
      reasons={reasons}
    />
  );
};
const rows = () =>
  screen
    .getAllByRole('radio')
    .map((row) => (row.props['aria-checked'] ?? row.props.accessibilityState?.checked) === true);

test('selects one reason per level', () => {
  render(<Form />);
  const tap = (name: string | RegExp) => fireEvent.press(screen.getByText(name));
  tap('상품 문제');
  expect(screen.getAllByText(/비용$/).map(({ props }) => props.children)).toEqual([
    '* 상품 문제의 비용',
  ]);
  tap('파손');
  tap('상자');
  expect(rows()).toEqual([true, true, true, false, false, false]);
  tap('오배송');
  expect(screen.queryByText('상자')).toBeNull();
  expect(rows()).toEqual([true, false, true, false, false]);
  tap('단순 변심');
  expect(rows()).toEqual([false, true, false, false]);
  tap(/^배송 지연/);
  expect(rows()).toEqual([false, true, false, false]);
});
