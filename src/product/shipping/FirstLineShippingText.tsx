/*
 * Turns a shipping prediction into a single `ArrivalLine` or nothing. The low-probability case is
 * tested first, so it wins even when a predicted day exists. Missing numbers are replaced by the
 * two constants.
 */
import { observer } from 'mobx-react-lite';
import { graphql, useFragment } from 'react-relay';
import { serverNow } from '../../stores/serverClock';
import { formatArrivalDay } from '../../text/formatArrivalDay';
import { percent } from '../../text/percent';
import type { FirstLineShippingText_LegacyProductShippingPredict$key } from './__generated__/FirstLineShippingText_LegacyProductShippingPredict.graphql';
import { ArrivalLine } from './ArrivalLine';

const defaultProbability = 95;
const defaultShippingDays = 5;

/**
 * Rounds up to a whole percentage before dividing: 91.2 becomes 92, and `percent` gets 0.92.
 * Because of `||`, a probability of 0 falls back to 95, just as null does.
 */
const shippingProbabilty = (probability?: number | null) =>
  percent(Math.ceil(probability || defaultProbability) / 100);

/** The predicted arrival day, or the average duration if the prediction is uncertain. */
export const FirstLineShippingText = observer(function FirstLineShippingText({
  shippingPredictRef,
}: {
  shippingPredictRef: FirstLineShippingText_LegacyProductShippingPredict$key;
}) {
  const predict = useFragment(
    graphql`
      fragment FirstLineShippingText_LegacyProductShippingPredict on LegacyProductShippingPredict {
        arrivedDaysInBusinessDays
        isLowProbability
        predictArrivedDay
        predictProbability
        showPredict
      }
    `,
    shippingPredictRef,
  );
  if (predict.showPredict && predict.isLowProbability) {
    // Zero days falls back to 5 as well, so the text never speaks of 0 days.
    const days = predict.arrivedDaysInBusinessDays || defaultShippingDays;
    return <ArrivalLine texts={[{ bold: `평균 ${days}일 이상 소요` }]} />;
  }
  if (!predict.predictArrivedDay) return null;
  return (
    <ArrivalLine
      texts={[
        { bold: formatArrivalDay(predict.predictArrivedDay, serverNow()) },
        { plain: '도착 확률' },
        { bold: shippingProbabilty(predict.predictProbability) },
      ]}
    />
  );
});
