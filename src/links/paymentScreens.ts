/** Screens that show the page of a payment service. */
export const paymentScreens = ['KakaoPayScreen', 'KakaoPayScreenForWebPay', 'PaypleScreen'];
