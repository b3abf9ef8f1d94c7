/*
 * Supplies holidays, shipping costs and delivery forecasts for products. The forecasts are
 * computed on request from the product's index, its flags and the current time, so nothing is
 * stored and a product keeps the same number of shipping days. The cost part is exported
 * separately and is merged into the product's shipping field.
 */
import type { Database } from '../database/createDatabase';
import { addBusinessDays, formatKoreanDay, holidays, todayAt } from '../seeds/koreanDays';
import type { Product } from '../seeds/Product';
import type { Feature } from '../server/Feature';

const day = 24 * 60 * 60 * 1000;

/** Surcharges for Jeju and remote islands, by postcode. */
export const ruralAreaShippingFeeInfo = [
  { startPostNumber: '63000', endPostNumber: '63644', ruralAreaName: '제주', shippingFee: 3000 },
  { startPostNumber: '40200', endPostNumber: '40240', ruralAreaName: '울릉도', shippingFee: 5000 },
  {
    startPostNumber: '23100',
    endPostNumber: '23136',
    ruralAreaName: '서해 도서',
    shippingFee: 5000,
  },
];

/**
 * The surcharge table is attached unchanged and isn't added to the fee. The return fee is the same
 * for products with free shipping.
 */
export const shippingCostsOf = ({ shippingFee }: Product) => ({
  freeShipping: shippingFee === 0,
  shippingFee,
  returnFee: 5000,
  ruralAreaShippingFeeInfo,
});

export const shippingFeature = ({ clock }: Database): Feature => ({
  queries: { holidays: () => holidays(clock.now()) },
  fields: {
    Product: {
      // For itemIndex 6, shipping takes 1 + 2 = 3 business days, the order deadline is 14 + 2 =
      // 16:00, and the prediction says 5 business days with a probability of 92. Products with an
      // odd index get no prediction, and the departure and fast arrival parts are null unless the
      // product has the matching flag.
      legacyShipping: (product: Product) => {
        const now = clock.now();
        const days = 1 + (product.itemIndex % 4);
        const arrival = addBusinessDays(now, days).toISOString();
        const nextWorkingDay = addBusinessDays(now, 1);
        // An order before 11:30 can arrive on the same day.
        const isBeforeCutoff = now < todayAt(now, 11, 30);
        // Counting one business day from yesterday gives today if today is a business day. From
        // the cutoff on, counting starts today and gives the next business day.
        const fastArrivalDate = addBusinessDays(
          isBeforeCutoff ? new Date(now.getTime() - day) : now,
          1,
        );
        // Used as an index into the badge texts: 0 is today, 1 is tomorrow, and 3 lies outside the
        // array and gives the fallback.
        const daysUntilArrival = Math.round((fastArrivalDate.getTime() - now.getTime()) / day);
        return {
          ...shippingCostsOf(product),
          shippingFeeInfo: '무료배송- 제주 지역: 3,000원 추가- 도서산간 지역: 5,000원 추가',
          returnFeeInfo:
            '5,000원- 단, 고객 변심의 경우에만 발생- 도서산간 및 일부 지역 추가비용 발생',
          shippingCompany: '주미로지스',
          shippingMethod: '택배배송',
          shippingDays: days,
          defaultArrivedDay: arrival,
          todayDepartureInfo: product.isTodayDeparture
            ? {
                isTodayDepartureItem: true,
                orderFinishDeadline: { hour: 14 + (product.itemIndex % 4), minute: 0 },
                regularClosedDays: 0,
                irregularClosedDays: [],
                departurePossibleDay: formatKoreanDay(nextWorkingDay),
              }
            : null,
          fastArrivalInfo: product.isBaroArrive
            ? {
                // Shows "예정" if the delivery is later than tomorrow, for example after a weekend.
                badgeText: ['오늘', '내일'][daysUntilArrival] ?? '예정',
                text: formatKoreanDay(fastArrivalDate),
                subText: '팀이 오전 11시 30분 전에 모이면 그날 도착해요',
              }
            : null,
          predict:
            product.itemIndex % 2 === 0
              ? {
                  showPredict: true,
                  isLowProbability: product.itemIndex % 10 === 0,
                  arrivedDaysInBusinessDays: days + 2,
                  predictArrivedDay: arrival,
                  predictProbability: 86 + (product.itemIndex % 13),
                }
              : null,
        };
      },
    },
  },
});
