/** The message is shown to the user. */
export class PurchaseError extends Error {}

export const assertPurchasable: <Fact>(condition: Fact, message: string) => asserts condition = (
  condition,
  message,
) => {
  if (!condition) throw new PurchaseError(message);
};

export const priceChangedMessage = '상품 가격이 바뀌었어요. 상품 페이지에서 다시 확인해주세요.';
