import { render, screen } from '@testing-library/react-native';
import { OrdersGauge } from './OrdersGauge';

test.each([
  [0, '0%', '0개 구매중'],
  [87, '29%', '87개 구매중'],
  [149, '49%', '149개 구매중'],
  [150, '50%', '150개 구매중'],
  [299, '99%', '299개 구매중'],
  [300, '품절임박', '300개 구매중'],
  [9999, '품절임박', '9,999개 구매중'],
  [10000, '품절임박', '9999+개 구매중'],
])('for %s orders, shows "%s" in the gauge and "%s" beside it', (orders, share, count) => {
  render(<OrdersGauge orders={orders} unit="개" />);
  screen.getByText(share);
  screen.getByText(count);
});

test('renders nothing if the number of orders is unknown', () => {
  render(<OrdersGauge unit="명" />);
  expect(screen.toJSON()).toBeNull();
});
