import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { Order } from '../../net/records/Order';
import { ColorPalette } from '../../ui/ColorPalette';
import { CancelStatusBar } from './CancelStatusBar';

const requested = '취소 접수';
const paidBack = '카드사 환불요청';
const back = ['반품 접수', '회수 시작', '회수 완료', paidBack];
test.each<[string, object, string[], string[]]>([
  ['canceling-pre-shipping', {}, [requested], [paidBack]],
  ['canceling-pre-shipping', { cancelInfo: { cancelApprovedAt: 'x' } }, [requested, paidBack], []],
  ['canceled-team-gathering', {}, [requested, paidBack], []],
  ['canceling-shipping', {}, [requested], back.slice(1)],
  ['canceling-shipping', { cancelInfo: { level: 3 } }, [requested, back[1]!], back.slice(2)],
  [
    'canceling-shipping',
    { cancelInfo: { level: 6 } },
    [requested, ...back.slice(1, 3)],
    [paidBack],
  ],
  ['canceled-shipping', {}, [requested, ...back.slice(1)], []],
  ['refunding', {}, back.slice(0, 1), back.slice(1)],
  [
    'refunding',
    { refundInfo: { refundStatus: 'refunding-retrieving' } },
    back.slice(0, 2),
    back.slice(2),
  ],
  [
    'refunding',
    { refundInfo: { refundStatus: 'refunding-arrived' } },
    back.slice(0, 3),
    [paidBack],
  ],
  ['refunded', {}, back, []],
  ['shipping', {}, [], []],
])('an order that is %s with %j has come as far as %j', (status, more, done, ahead) => {
  render(<CancelStatusBar order={{ status, itemInfo: {}, ...more } as Order} />);
  const steps = screen.queryAllByText(/./);
  const isRed = ({ props }: (typeof steps)[number]) =>
    StyleSheet.flatten(props.style).color === ColorPalette.red;
  const texts = (some: typeof steps) => some.map(({ props }) => props.children);
  expect(texts(steps.filter(isRed))).toEqual(done);
  expect(texts(steps.filter((step) => !isRed(step)))).toEqual(ahead);
});
