import { useRouteParams } from '../../navigation/useRouteParams';
import { NoticeScreen, NoticeSection } from './NoticeScreen';
import { SellerRows } from './SellerRows';

/** Who sells the product. */
export function SellerInfoScreen() {
  const { sellerInfo } = useRouteParams('SellerInfoScreen');
  return (
    <NoticeScreen title="판매자 정보">
      <NoticeSection>
        <SellerRows sellerInfo={sellerInfo} />
      </NoticeSection>
    </NoticeScreen>
  );
}
