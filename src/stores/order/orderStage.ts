import type { OrderStatus } from '../../net/records/Order';

export const hasArrived = (status?: OrderStatus) => status === 'arrived' || status === 'reviewed';
export const isClaimed = (status = '') => /^(cancel|refund)/.test(status);
