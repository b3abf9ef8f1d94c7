/** Number of pieces of each product in a deal. Its gauge is full once they are ordered. */
export const stockPerDeal = 300;
