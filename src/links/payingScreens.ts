/** The screens that show a payment service. */
export const payingScreens = ['KakaoPayScreen', 'KakaoPayScreenForWebPay', 'PaypleScreen'];
