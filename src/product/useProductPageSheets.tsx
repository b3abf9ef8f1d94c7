import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
import { ProductCouponSheet } from './hero/ProductCouponSheet';

interface Props {
  productId: string;
  sellerId: string | null;
  enteringComponent?: string;
}

export function useProductPageSheets({ productId, sellerId, enteringComponent }: Props) {
  const [openSheet, setOpenSheet] = useState<'coupons' | 'signUp'>();
  const close = () => setOpenSheet(undefined);
  // The sheet closes when the user leaves, because the sheet may be outdated afterwards.
  useFocusEffect(useCallback(() => () => setOpenSheet(undefined), []));
  return {
    openCoupons: () => setOpenSheet('coupons'),
    openSignUp: () => setOpenSheet('signUp'),
    sheets: (
      <>
        {openSheet === 'coupons' && (
          <ProductCouponSheet onClose={close} productId={productId} sellerId={sellerId} />
        )}
        {openSheet === 'signUp' && (
          <SignUpNudgeBottomSheet
            clickRoute="PdpNudge"
            enteringComponent={enteringComponent}
            productId={productId}
            setShowModal={close}
            type="NonSignUpUserCoupon"
            visible
          />
        )}
      </>
    ),
  };
}
