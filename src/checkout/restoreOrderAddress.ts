import { UserStore } from '../stores/UserStore';

/** Takes back what was picked in the address book and never confirmed. */
export function restoreOrderAddress() {
  const saved = UserStore.userDefaultOrderAddressInfo;
  // Whoever has just added a first address has saved none yet.
  if (saved.addressId) UserStore.setUserDefaultAddressInfo(saved);
}
