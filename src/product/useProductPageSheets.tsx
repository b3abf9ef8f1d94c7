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
  // Closes the sheet when the user leaves the page, because the sheet may be outdated when the user returns.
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
