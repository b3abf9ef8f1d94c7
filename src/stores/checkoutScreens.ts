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

/** Documents that a guest can open while signing up at checkout. */
const signUpDocuments = [
  'PrivacyConsent',
  'TermsofService',
  'MarketingPrivacy',
  'MarketingConsent',
];

const checkoutScreens = ['OrderMain', ...checkoutSubscreens, ...paymentScreens, ...signUpDocuments];
export const isCheckoutScreen = (name: string) => checkoutScreens.includes(name);
