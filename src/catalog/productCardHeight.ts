/** The height of a card in two columns, for lists that lay out rows before they draw them. */
export const productCardHeight = (windowWidth: number) => Math.floor((windowWidth - 21) / 2) + 133;
