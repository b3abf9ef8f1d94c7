/** The screens that show a payment service. */
export const paymentScreens = ['KakaoPayScreen', 'KakaoPayScreenForWebPay', 'PaypleScreen'];
