/*
 * Loads a seller and hands it to `children`, or shows a loading screen or an error in its place,
 * so that children never have to handle a missing seller.
 */
import type { ReactNode } from 'react';
import type { SellerBasicInfo } from '../net/endpoints/sellers';
import { BasicHeader } from '../ui/screens/BasicHeader';
import { ScreenLoading } from '../ui/screens/ScreenLoading';
import { ScreenMessage } from '../ui/screens/ScreenMessage';
import { useGetSellerBasicInfo } from './useGetSellerBasicInfo';

interface Props {
  sellerId: string;
  children: (seller: SellerBasicInfo) => ReactNode;
}

export function SellerLoader({ sellerId, children }: Props) {
  const { data: seller, isFetching, refetch } = useGetSellerBasicInfo(sellerId);
  // Checked first, so a refetch or a failed refresh doesn't replace a seller that is already
  // there.
  if (seller) return children(seller);
  // Without an id a retry couldn't help, so this message offers none.
  if (!sellerId)
    return (
      <ScreenMessage text="상품 페이지에서 다시 열어 주세요." title="판매자 정보를 찾지 못했어요" />
    );
  return isFetching ? (
    <>
      <BasicHeader />
      <ScreenLoading hasHeader />
    </>
  ) : (
    <ScreenMessage
      onRetry={refetch}
      text="잠시 후 다시 시도해 주세요."
      title="판매자 정보를 불러오지 못했어요"
    />
  );
}
