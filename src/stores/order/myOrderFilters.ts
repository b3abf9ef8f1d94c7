/** `value` is in days. */
export const MY_ORDER_FILTER_PERIODS = [
  { text: '3개월', value: 91 },
  { text: '6개월', value: 182 },
  { text: '12개월', value: 365 },
] as const;

export const MY_ORDER_FILTER_STATUS = [
  { text: '전체', value: 'all' },
  { text: '준비중', value: 'preparing' },
  { text: '배송중', value: 'shipping' },
  { text: '배송완료', value: 'arrived' },
  { text: '취소/반품', value: 'cancelRefund' },
] as const;

export interface MyOrderFilter {
  period: (typeof MY_ORDER_FILTER_PERIODS)[number];
  status: (typeof MY_ORDER_FILTER_STATUS)[number];
  hasMoreData: boolean;
  /** Starts at 1. */
  page: number;
}

export const defaultMyOrderFilter: MyOrderFilter = {
  period: MY_ORDER_FILTER_PERIODS[0],
  status: MY_ORDER_FILTER_STATUS[0],
  hasMoreData: true,
  page: 1,
};

export const toFilterKey = ({ period, status }: Pick<MyOrderFilter, 'period' | 'status'>) =>
  `${period.value} ${status.value}`;
