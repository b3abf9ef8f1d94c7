import { StockGauge } from '../StockGauge';

/** The gauge of the brand deals and the ten-minute deal, which count in steps of their own. */
export const Guage = ({ value = 0, max = 100 }: { value?: number; max?: number }) => (
  <StockGauge fraction={value / max} />
);
