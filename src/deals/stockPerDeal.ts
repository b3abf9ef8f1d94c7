export const stockPerDeal = 300;
