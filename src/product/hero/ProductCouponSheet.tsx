import { observer } from 'mobx-react-lite';
import { ProductDetailCouponSheet } from '../../coupons/ProductDetailCouponSheet';
import { useProductDetailScreenCouponList } from '../../coupons/useProductDetailScreenCouponList';
import { ItemStore } from '../../stores/ItemStore';
import { UserStore } from '../../stores/UserStore';

interface Props {
  productId: string;
  sellerId: string | null;
  onClose: () => void;
}

export const ProductCouponSheet = observer(function ProductCouponSheet({
  productId,
  sellerId,
  onClose,
}: Props) {
  const { followingSellerIds } = UserStore.userInfo;
  const { couponModalCouponList } = useProductDetailScreenCouponList({
    itemCouponsInfo: ItemStore.itemCouponsInfo,
    followingSeller: sellerId !== null && followingSellerIds?.includes(sellerId) === true,
  });
  return (
    <ProductDetailCouponSheet
      couponList={couponModalCouponList}
      onClose={onClose}
      open
      productId={productId}
      sellerId={sellerId}
    />
  );
});
