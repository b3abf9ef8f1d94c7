import { render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { Order } from '../../net/records/Order';
import { ColorPalette } from '../../ui/ColorPalette';
import { CancelStatusBar } from './CancelStatusBar';

const requested = '취소 접수';
const refundLabel = '카드사 환불요청';
const returnLabels = ['반품 접수', '회수 시작', '회수 완료', refundLabel];
test.each<[string, string, object, string[], string[]]>([
  [
    'a requested cancellation before shipping',
    'canceling-pre-shipping',
    {},
    [requested],
    [refundLabel],
  ],
  [
    'an approved cancellation before shipping',
    'canceling-pre-shipping',
    { cancelInfo: { cancelApprovedAt: 'x' } },
    [requested, refundLabel],
    [],
  ],
  ['a canceled team order', 'canceled-team-gathering', {}, [requested, refundLabel], []],
  [
    'a requested cancellation during shipping',
    'canceling-shipping',
    {},
    [requested],
    returnLabels.slice(1),
  ],
  [
    'a cancellation whose parcel is on its way back',
    'canceling-shipping',
    { cancelInfo: { level: 3 } },
    [requested, returnLabels[1]!],
    returnLabels.slice(2),
  ],
  [
    'a cancellation whose parcel has returned',
    'canceling-shipping',
    { cancelInfo: { level: 6 } },
    [requested, ...returnLabels.slice(1, 3)],
    [refundLabel],
  ],
  [
    'a completed cancellation during shipping',
    'canceled-shipping',
    {},
    [requested, ...returnLabels.slice(1)],
    [],
  ],
  ['a requested return', 'refunding', {}, returnLabels.slice(0, 1), returnLabels.slice(1)],
  [
    'a return that is on its way back',
    'refunding',
    { refundInfo: { refundStatus: 'refunding-retrieving' } },
    returnLabels.slice(0, 2),
    returnLabels.slice(2),
  ],
  [
    'a return that has arrived',
    'refunding',
    { refundInfo: { refundStatus: 'refunding-arrived' } },
    returnLabels.slice(0, 3),
    [refundLabel],
  ],
  ['a completed return', 'refunded', {}, returnLabels, []],
  ['an order without a cancellation', 'shipping', {}, [], []],
])(
  'shows the completed and the remaining steps of %s',
  (_label, status, more, completedLabels, remainingLabels) => {
    render(<CancelStatusBar order={{ status, itemInfo: {}, ...more } as Order} />);
    const steps = screen.queryAllByText(/./);
    const isRed = ({ props }: (typeof steps)[number]) =>
      StyleSheet.flatten(props.style).color === ColorPalette.red;
    const texts = (nodes: typeof steps) => nodes.map(({ props }) => props.children);
    expect(texts(steps.filter(isRed))).toEqual(completedLabels);
    expect(texts(steps.filter((step) => !isRed(step)))).toEqual(remainingLabels);
  },
);
