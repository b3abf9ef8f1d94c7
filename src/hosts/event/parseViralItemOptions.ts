import type { OptionPrice, OptionsInfo } from '../../net/records/Order';

/** An option of a product that several sellers share. */
interface SharedOptionPrice extends OptionPrice {
  /** By the place of the seller among them. */
  sharedPlatformSupportPrice?: number[];
}

/** The options as the seller at that place among those who share the product offers them. */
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
