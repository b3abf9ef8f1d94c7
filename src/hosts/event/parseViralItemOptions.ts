import type { OptionPrice, OptionsInfo } from '../../net/records/Order';

/** An option of a product that several sellers share. */
interface SharedOptionPrice extends OptionPrice {
  /** One amount for each of `sharedSellerIds`. */
  sharedPlatformSupportPrice?: number[];
}

/** Returns the options with the prices of one of the sellers. `sellerIndex` is the index in `sharedSellerIds`. */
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
