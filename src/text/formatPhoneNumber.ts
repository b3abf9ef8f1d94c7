export const formatPhoneNumber = (phoneNumber = '') =>
  phoneNumber.replace(/^(\d{3})(\d{3,4})(\d{4})$/, '$1-$2-$3');
