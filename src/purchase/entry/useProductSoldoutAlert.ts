/*
 * Tells the user that ordering is impossible whenever `isSoldout` becomes true, also on mount.
 */
import { useEffect } from 'react';
import { alert } from '../../platform/dialogs';

export function useProductSoldoutAlert({ isSoldout }: { isSoldout: boolean }) {
  useEffect(() => {
    if (!isSoldout) return;
    alert('주문 불가 안내', '해당 상품은 품절되어서 주문이 불가능합니다.');
  }, [isSoldout]);
}
