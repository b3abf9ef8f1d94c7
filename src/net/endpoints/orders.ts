import { service } from '../service';

const { get } = service('backendUrl');

export const orders = {
  getMonthlyPurchaseStatus: () => get<{ hasRecentPurchase: boolean }>('/orders/check-monthly'),
};
