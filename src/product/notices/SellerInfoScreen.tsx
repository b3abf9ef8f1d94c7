/*
 * Shows the seller from the route params in the common notice frame. If the params hold no seller,
 * a message asks the user to open the page again from the product.
 */
import { useRouteParams } from '../../navigation/useRouteParams';
import { ScreenMessage } from '../../ui/screens/ScreenMessage';
import { NoticeLayout, NoticeSection } from './NoticeLayout';
import { SellerRows } from './SellerRows';

export function SellerInfoScreen() {
  const { sellerInfo } = useRouteParams('SellerInfoScreen');
  if (!sellerInfo)
    return (
      <ScreenMessage text="상품 페이지에서 다시 열어 주세요." title="판매자 정보를 찾지 못했어요" />
    );
  return (
    <NoticeLayout title="판매자 정보">
      <NoticeSection>
        <SellerRows sellerInfo={sellerInfo} />
      </NoticeSection>
    </NoticeLayout>
  );
}
