import { observer } from 'mobx-react-lite';
import { useProductPrice } from '../catalog/price/useProductPrice';
import type { OrderItemInfo } from '../net/records/Order';
import { UserStore } from '../stores/UserStore';
import { getSafeThumbnail } from '../ui/getSafeThumbnail';
import { AddQuestionSelectCard } from './AddQuestionSelectCard';
import { QuestionProductPrice } from './QuestionProductPrice';

/** Older orders hold the whole record of the product. */
export type OrderedProduct = OrderItemInfo & { mainImageUris?: string[]; isAgeLimited?: boolean };

interface Props {
  item: OrderedProduct;
  isSelected: boolean;
  onSelect: (productId: string) => void;
}

/** A product that waits to be paid. */
export const LegacyProductQuestionSelectionItem = observer(
  function LegacyProductQuestionSelectionItem({ item, isSelected, onSelect }: Props) {
    const price = useProductPrice({
      itemId: item.itemId,
      sellerId: item.sellerInfo?.sellerId ?? item.sellerId ?? '',
      individualPurchasePrice: item.individualPurchasePrice,
      teamPurchasePrice: item.teamPurchasePrice,
    });
    return (
      <AddQuestionSelectCard
        imageUri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360) || item.itemImageUri}
        isSelected={isSelected}
        onPress={() => onSelect(item.itemId)}
        priceNode={<QuestionProductPrice price={price} />}
        title={item.itemTitle}
      />
    );
  },
);
