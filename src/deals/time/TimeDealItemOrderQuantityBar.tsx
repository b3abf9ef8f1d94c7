import { StockGauge } from '../StockGauge';

interface Props {
  totalOrderQuantity: number;
  isViewable: boolean;
}

/** So many orders fill the bar. */
const whole = 300;

export const TimeDealItemOrderQuantityBar = ({ totalOrderQuantity, isViewable }: Props) => (
  <StockGauge fraction={totalOrderQuantity / whole} isViewable={isViewable} lightFrom={50} />
);
