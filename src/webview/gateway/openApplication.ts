import { openOutside } from '../../platform/links';
import { appAddressOf } from './appAddressOf';

/** Pages of gateways lead to the applications of banks and of KakaoPay. Answers whether the address was one of those. */
export function openApplication(address: string): boolean {
  if (/^(https?|about|data|blob):/.test(address)) return false;
  // One that is not installed: the page offers another way.
  openOutside(appAddressOf(address)).catch(() => {});
  return true;
}
