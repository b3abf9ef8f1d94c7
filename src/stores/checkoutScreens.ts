/** Screens that show the page of a payment service. */
export const paymentScreens = ['KakaoPayScreen', 'KakaoPayScreenForWebPay', 'PaypleScreen'];

/** Screens that the user opens from checkout, and that return to the same cart. */
export const checkoutSubscreens = [
  'Payment',
  'AddPayCard',
  'PaypleScreen',
  'KakaoPayScreen',
  'ShippingAddress',
  'AddShippingAddress',
  'AddShippingAddressTwo',
  'LoginPhoneAndAuthScreen',
  'LoginDetailInfoInputScreen',
  'SelfAuthenticationScreen',
];

const checkoutScreens = ['OrderMain', ...checkoutSubscreens, ...paymentScreens];
export const isCheckoutScreen = (name: string) => checkoutScreens.includes(name);
