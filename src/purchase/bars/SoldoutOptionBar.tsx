/*
 * Fills the bottom bar with a grey button for a sold-out option. A tap buys nothing: it opens an
 * alert with the same sentence as title and a request to choose another option.
 */
import { alert } from '../../platform/dialogs';
import { ColorPalette } from '../../ui/ColorPalette';
import { useAnnounceStatus } from '../../ui/hooks/useAnnounceStatus';
import { ProductDetailScreenBottomBarBase } from './ProductDetailScreenBottomBarBase';
import { WideBarButton } from './WideBarButton';

const message = '선택하신 옵션이 품절되었어요';

export function SoldoutOptionBar() {
  useAnnounceStatus(message);
  return (
    <ProductDetailScreenBottomBarBase>
      <WideBarButton
        backgroundColor={ColorPalette.gray20}
        color={ColorPalette.gray70}
        onPress={() => alert(message, '다른 옵션을 선택해주세요.')}
        text={message}
      />
    </ProductDetailScreenBottomBarBase>
  );
}
