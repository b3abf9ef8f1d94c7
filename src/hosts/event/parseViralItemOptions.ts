import type { OptionPrice, OptionsInfo } from '../../net/records/Order';

interface SharedOptionPrice extends OptionPrice {
  /** One `platformSupportPrice` for each seller in `sharedSellerIds`. */
  sharedPlatformSupportPrice?: number[];
}

/**
 * Applies the seller's own `platformSupportPrice` to each option. `sellerIndex` is the seller's index in
 * `sharedSellerIds`.
 */
export function parseViralItemOptions(options: OptionsInfo, sellerIndex: number): OptionsInfo {
  const applySellerPrice = (price: SharedOptionPrice): OptionPrice => ({
    ...price,
    platformSupportPrice:
      price.sharedPlatformSupportPrice?.[sellerIndex] ?? price.platformSupportPrice,
  });
  const optionPrices = options.optionPrices.map((row) =>
    Array.isArray(row) ? row.map(applySellerPrice) : applySellerPrice(row),
  );
  return { ...options, optionPrices: optionPrices as OptionsInfo['optionPrices'] };
}
