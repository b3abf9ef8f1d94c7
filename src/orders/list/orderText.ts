/*
 * Turns the status, dates and options of an order into the Korean texts shown in order lists.
 * `describeOrderStatus` looks the status up in a table whose entries compute a label and a detail
 * from the order, mostly by way of `formatStatusDetailText`. The functions only read the order,
 * and missing data leads to an empty or substitute text rather than an error.
 */
import type { Order, OrderStatus } from '../../net/records/Order';
import { getDeliveredAt } from '../../stores/order/getDeliveredAt';
import { isCancelOrRefundStatus } from '../../stores/order/orderStage';
import { hasGatheringEnded } from '../../teams/gatheringWindow';
import { toKoreanTime } from '../../text/toKoreanTime';

/**
 * Indexed by the day of the week, where 0 is Sunday, so the string has to start with 일.
 */
const days = '일월화수목금토';

/** For example "03.05(화) 배송 시작". Empty without a date. */
export function formatStatusDetailText(date: unknown, statusTexts: string): string {
  if (!date) return '';
  const day = toKoreanTime(date as string);
  // `trim` removes the space that is left over if `statusTexts` is empty, as for cancellations,
  // which show only "03.05(화)".
  return `${day.format('MM.DD')}(${days[day.day()]}) ${statusTexts}`.trim();
}

export const getShippedAt = ({ actualShippingTimeStamp, shippingInfo }: Order) =>
  actualShippingTimeStamp ?? shippingInfo?.postalShippingStartedAt;

/**
 * Both are functions because the same status can read differently depending on the dates in the
 * order.
 */
interface StatusText {
  label: (order: Order) => string;
  detail: (order: Order) => string;
}

/**
 * Shared by the statuses of a requested cancellation, whatever stage the order had reached before.
 */
const canceling: StatusText = {
  label: () => '취소 요청',
  detail: ({ cancelInfo }) => formatStatusDetailText(cancelInfo?.cancelRequestedAt, ''),
};
const canceled: StatusText = {
  label: () => '취소완료',
  detail: ({ cancelInfo }) => formatStatusDetailText(cancelInfo?.cancelApprovedAt, ''),
};
const arrived = (order: Order) => formatStatusDetailText(getDeliveredAt(order), '배송 완료');

/**
 * Partial on purpose of lookup: a status without an entry, such as 'pre-pay', gets an empty label
 * and detail from `describeOrderStatus`.
 */
const statusTexts: Partial<Record<OrderStatus, StatusText>> = {
  'team-gathering': {
    label: () => '팀 모집 중',
    detail: (order) => (hasGatheringEnded(order) ? '모집 종료' : ''),
  },
  'pre-shipping': {
    // `excelDownloadedAt` switches the label and the detail together, so the two conditions have
    // to stay the same.
    label: ({ excelDownloadedAt }) => (excelDownloadedAt ? '배송 준비 중' : '상품 준비 중'),
    detail: ({ excelDownloadedAt, preShippingTimeStamp, isTeamDeal }) =>
      excelDownloadedAt
        ? formatStatusDetailText(excelDownloadedAt, '출고')
        : formatStatusDetailText(preShippingTimeStamp, isTeamDeal ? '팀모집 완료' : '결제 완료'),
  },
  shipping: {
    // The label and the detail depend on the same date, so an order that is still waiting for
    // shipment has an empty detail.
    label: (order) => (getShippedAt(order) ? '배송중' : '배송대기'),
    detail: (order) => formatStatusDetailText(getShippedAt(order), '배송 시작'),
  },
  arrived: { label: () => '배송 완료', detail: arrived },
  reviewed: { label: () => '후기 작성 완료', detail: arrived },
  exchanged: { label: () => '교환 완료', detail: arrived },
  refunding: {
    label: () => '반품 요청',
    detail: ({ refundInfo }) => formatStatusDetailText(refundInfo?.refundRequestedAt, '환불 요청'),
  },
  refunded: {
    label: () => '반품 완료',
    detail: ({ refundInfo }) => formatStatusDetailText(refundInfo?.refundApprovedAt, '환불 완료'),
  },
  'canceling-pre-shipping': canceling,
  'canceling-shipping': canceling,
  'canceled-team-gathering': canceled,
  'canceled-pre-shipping': canceled,
  'canceled-shipping': canceled,
};

export const describeOrderStatus = (order: Order) => {
  // An order without a status skips the table and also ends up with empty texts.
  const statusText = order.status && statusTexts[order.status];
  return { label: statusText?.label(order) ?? '', detail: statusText?.detail(order) ?? '' };
};

/**
 * Each group of options has its chosen index in `selectedOption` under the number of the group.
 * With `totalOptions` [[3kg]] and `selectedOption` { 0: 0 }, the result is "3kg". A missing index
 * becomes -1, which finds nothing and so gives the substitute text. A product without options
 * gives an empty string.
 */
export const optionNames = ({ itemInfo, selectedOption }: Order): string =>
  (itemInfo.optionsInfo?.totalOptions ?? [])
    .map(
      (options, group) =>
        options[selectedOption?.[group as 0 | 1] ?? -1]?.name ?? '옵션 정보를 확인할 수 없습니다',
    )
    .join(', ');

/** Not a component: returns a text such as "2026-03-05 취소 신청". */
export function DateStatusText({ status, cancelInfo, preShippingTimeStamp, payedAt }: Order) {
  // Ignores `cancelInfo` after the user has withdrawn the cancellation or the seller has refused it.
  const cancellation = isCancelOrRefundStatus(status) ? cancelInfo : undefined;
  // The sequence sets the precedence: the first entry with a date supplies both the date and the
  // text. An order with `preShippingTimeStamp` and `payedAt` therefore reads "주문 완료".
  const [date, text] = (
    [
      [cancellation?.cancelRequestedAt, '취소 신청'],
      [cancellation?.cancelApprovedAt, '취소 완료'],
      [preShippingTimeStamp, '주문 완료'],
      [payedAt, '결제 완료'],
    ] as const
  ).find(([time]) => time) ?? [undefined, ''];
  // Without any date the result is undefined, not an empty string.
  return date && `${toKoreanTime(date).format('YYYY-MM-DD')} ${text}`;
}
