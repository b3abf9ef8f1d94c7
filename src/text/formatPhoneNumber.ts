/** Adds hyphens, for example "010-1234-5678". */
export const formatPhoneNumber = (phoneNumber = '') =>
  phoneNumber.replace(/^(\d{3})(\d{3,4})(\d{4})$/, '$1-$2-$3');
