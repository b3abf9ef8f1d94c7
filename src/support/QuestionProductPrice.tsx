/*
 * Shows a product's price beside its individual price. With a team price of 9,000 and a coupon
 * price of 8,000 it shows 8,000; without a coupon price, 9,000.
 */
import { priceLabel } from '../catalog/price/priceLabel';
import type { ProductPrice } from '../catalog/price/productPrice';
import { SalePrice } from '../catalog/price/SalePrice';
import { ColorPalette } from '../ui/ColorPalette';

export function QuestionProductPrice({ price }: { price: ProductPrice }) {
  return (
    <SalePrice
      formerPriceProps={{ fontSize: 12 }}
      formerPrice={price.individualPurchasePrice}
      label={priceLabel(price)}
      amountProps={{ color: ColorPalette.gray90 }}
      price={price.couponAppliedPrice ?? price.teamPurchasePrice}
    />
  );
}
