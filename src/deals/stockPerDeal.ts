/** Number of pieces of each product in a deal. The product's gauge is full when all are ordered. */
export const stockPerDeal = 300;
