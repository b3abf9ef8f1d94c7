import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { Order } from '../../net/records/Order';
import { ColorPalette } from '../../ui/ColorPalette';
import { CancelStatusBar } from './CancelStatusBar';

const requested = '취소 접수';
const refundLabel = '카드사 환불요청';
const returnLabels = ['반품 접수', '회수 시작', '회수 완료', refundLabel];
test.each<[string, object, string[], string[]]>([
  ['canceling-pre-shipping', {}, [requested], [refundLabel]],
  [
    'canceling-pre-shipping',
    { cancelInfo: { cancelApprovedAt: 'x' } },
    [requested, refundLabel],
    [],
  ],
  ['canceled-team-gathering', {}, [requested, refundLabel], []],
  ['canceling-shipping', {}, [requested], returnLabels.slice(1)],
  [
    'canceling-shipping',
    { cancelInfo: { level: 3 } },
    [requested, returnLabels[1]!],
    returnLabels.slice(2),
  ],
  [
    'canceling-shipping',
    { cancelInfo: { level: 6 } },
    [requested, ...returnLabels.slice(1, 3)],
    [refundLabel],
  ],
  ['canceled-shipping', {}, [requested, ...returnLabels.slice(1)], []],
  ['refunding', {}, returnLabels.slice(0, 1), returnLabels.slice(1)],
  [
    'refunding',
    { refundInfo: { refundStatus: 'refunding-retrieving' } },
    returnLabels.slice(0, 2),
    returnLabels.slice(2),
  ],
  [
    'refunding',
    { refundInfo: { refundStatus: 'refunding-arrived' } },
    returnLabels.slice(0, 3),
    [refundLabel],
  ],
  ['refunded', {}, returnLabels, []],
  ['shipping', {}, [], []],
])(
  'shows the steps of a %s order with %j: completed %j, remaining %j',
  (status, more, completedLabels, remainingLabels) => {
    render(<CancelStatusBar order={{ status, itemInfo: {}, ...more } as Order} />);
    const steps = screen.queryAllByText(/./);
    const isRed = ({ props }: (typeof steps)[number]) =>
      StyleSheet.flatten(props.style).color === ColorPalette.red;
    const texts = (nodes: typeof steps) => nodes.map(({ props }) => props.children);
    expect(texts(steps.filter(isRed))).toEqual(completedLabels);
    expect(texts(steps.filter((step) => !isRed(step)))).toEqual(remainingLabels);
  },
);
