/*
 * Shows the user's saved cards as a list of checkboxes with a button for adding another, or, if
 * there are none, a large panel that invites the user to register the first card. The component
 * holds no selection of its own: a tap reports the card to the parent, which must pass a new
 * `selectedId` for the checkmark to move.
 */
import { StyleSheet, View } from 'react-native';
import type { CardInfo } from '../../net/records/UserInfo';
import { FullWidthButton } from '../../ui/buttons/FullWidthButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { CheckBoxFullButton } from '../../ui/inputs/CheckBoxFullButton';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';
import { formatCardLabel } from '../cardChoice';

interface Props {
  /**
   * The `paymentMethodId` must be unique within the list, because it is both the React key and the
   * value compared with `selectedId`. Two cards with the same id would both appear checked.
   */
  cards: readonly CardInfo[];
  /**
   * If it matches no card, for example because that card has been removed, the list shows no
   * checkmark.
   */
  selectedId?: string;
  onSelect: (card: CardInfo) => void;
  /**
   * Called by the button below the list and, if there are no cards, by a tap anywhere on the
   * panel.
   */
  onAdd: () => void;
}

export const StoredCards = ({ cards, selectedId, onSelect, onAdd }: Props) =>
  cards.length ? (
    <View style={styles.list}>
      {cards.map((card) => (
        <CheckBoxFullButton
          checked={card.paymentMethodId === selectedId}
          height={48}
          key={card.paymentMethodId}
          onPress={() => onSelect(card)}
          text={formatCardLabel(card)}
        />
      ))}
      <FullWidthButton
        fontSize={14}
        height={44}
        onPress={onAdd}
        source="PlusSmall"
        text="새 카드 등록하기"
      />
    </View>
  ) : (
    <Touchable onPress={onAdd} style={styles.panel}>
      <ImageManager source="ZumivoPay" style={styles.logo} />
      <View>
        <BlackText fontSize={20} lineHeight={28} style={styles.line} text="한번의 카드 등록으로" />
        <BlackText
          fontSize={20}
          lineHeight={28}
          style={styles.line}
          text="3초만에 결제하는 브루멜"
        />
      </View>
      <View style={styles.button}>
        <RedText fontSize={16} fontWeight="bold" text="신용/체크카드 등록하기" />
      </View>
    </Touchable>
  );

const styles = StyleSheet.create({
  list: { gap: 8, paddingBottom: 16 },
  panel: {
    alignItems: 'center',
    gap: 16,
    marginHorizontal: 16,
    marginBottom: 16,
    padding: 24,
    borderRadius: 12,
    backgroundColor: '#FEE9ED',
  },
  logo: { width: 116, height: 32 },
  line: { textAlign: 'center' },
  button: {
    alignSelf: 'stretch',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: ColorPalette.red,
    backgroundColor: ColorPalette.white,
  },
});
