/** A deal has so many pieces of each product: its gauge is full once they are ordered. */
export const stockPerDeal = 300;
