import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { SignUpNudgeBottomSheet } from '../auth/SignUpNudgeBottomSheet';
import { ProductCouponSheet } from './hero/ProductCouponSheet';

interface Props {
  productId: string;
  sellerId: string | null;
  enteringComponent?: string;
}

/** The sheets that sections of the page can open, one at a time. */
export function useProductPageSheets({ productId, sellerId, enteringComponent }: Props) {
  const [openSheet, setOpenSheet] = useState<'coupons' | 'signUp'>();
  const close = () => setOpenSheet(undefined);
  // Closes the sheet when the user opens another screen, because the sheet may be outdated afterwards.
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
