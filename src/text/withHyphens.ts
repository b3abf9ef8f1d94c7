/** A phone number as people write it. */
export const withHyphens = (phoneNumber = '') =>
  phoneNumber.replace(/^(\d{3})(\d{3,4})(\d{4})$/, '$1-$2-$3');
