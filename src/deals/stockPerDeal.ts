/** Number of pieces of each product in a deal. With this many orders, the product's gauge is full. */
export const stockPerDeal = 300;
