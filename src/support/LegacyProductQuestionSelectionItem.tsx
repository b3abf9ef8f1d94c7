/*
 * Shows an ordered product as a selectable card with its picture and price, and reports its
 * `itemId` when pressed. As a MobX observer, it can redraw when the observable state it reads
 * changes. If `getSafeThumbnail` yields nothing, the picture stored with the order is used.
 */
import { observer } from 'mobx-react-lite';
import { ItemPriceText } from '../catalog/legacy/ItemPriceText';
import type { OrderItemInfo } from '../net/records/Order';
import { UserStore } from '../stores/UserStore';
import { getSafeThumbnail } from '../ui/pictures/getSafeThumbnail';
import { AddQuestionSelectCard } from './AddQuestionSelectCard';

/** Only some orders contain `mainImageUris` and `isAgeLimited`. */
export type OrderedProduct = OrderItemInfo & { mainImageUris?: string[]; isAgeLimited?: boolean };

interface Props {
  item: OrderedProduct;
  isSelected: boolean;
  onSelect: (productId: string) => void;
}

export const LegacyProductQuestionSelectionItem = observer(
  function LegacyProductQuestionSelectionItem({ item, isSelected, onSelect }: Props) {
    // The price component takes the id as `_id`. Below, `sellerInfo` is spread after `sellerId`,
    // so its own `sellerId` wins if it has one, and a missing `sellerInfo` adds nothing.
    const { itemId: _id, sellerId, sellerInfo } = item;
    return (
      <AddQuestionSelectCard
        imageUri={getSafeThumbnail(item, UserStore.isSafeSearchOff, 360) || item.itemImageUri}
        isSelected={isSelected}
        onPress={() => onSelect(_id)}
        priceNode={
          <ItemPriceText
            itemInfo={{ ...item, _id, sellerInfo: { sellerId, ...sellerInfo } }}
            priceTextV2
          />
        }
        title={item.itemTitle}
      />
    );
  },
);
