/*
 * Compares the price for buying alone with the price in a team, and offers both ways to buy. The
 * parent owns `visible` and the three handlers; the dialog keeps no state and starts no purchase
 * itself. Both purchase handlers are passed to the `close` function that `CenteredModal` hands to
 * its children, so closing and buying stay one step.
 */
import { StyleSheet, View } from 'react-native';
import { won } from '../../text/won';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { Heading } from '../../ui/text/Heading';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  individualPurchasePrice: number;
  teamPurchasePrice: number;
  visible: boolean;
  /**
   * A tap doesn't call the purchase handlers directly. They go through `close`, so `CenteredModal`
   * decides when they run, and callers shouldn't expect them within the press event.
   */
  onSinglePurchaseClick: () => void;
  onTeamPurchaseClick: () => void;
  onClose: () => void;
}

/** Dialog that compares the prices before the user buys alone. */
export function TeamPurchaseNudgeModal({
  individualPurchasePrice,
  teamPurchasePrice,
  visible,
  onSinglePurchaseClick,
  onTeamPurchaseClick,
  onClose,
}: Props) {
  // With 20,000 alone and 15,000 in a team, this is 5,000 and the badge reads "5,000원 더 저렴". At
  // zero or below, the badge and the sentence about the lower price disappear, so the dialog
  // claims no saving that doesn't exist. Both prices and both buttons stay.
  const saving = individualPurchasePrice - teamPurchasePrice;
  return (
    <CenteredModal
      hasCloseButton
      name="혼자 구매하기"
      onClose={onClose}
      visible={visible}
      width={335}
    >
      {(close) => (
        <View style={styles.card}>
          <Heading text="혼자 구매하기" />
          <View style={styles.row}>
            <ImageManager size={40} source="RoundEmptyProfile" />
            <View style={styles.texts}>
              <BlackText text="혼자구매시" />
              <BlackText fontSize={16} fontWeight="bold" text={won(individualPurchasePrice)} />
            </View>
          </View>
          <Touchable onPress={() => close(onTeamPurchaseClick)} style={[styles.row, styles.team]}>
            <ImageManager size={40} source="GatherTeam" />
            <View style={styles.texts}>
              <BlackText text="2인 팀구매 참여시" />
              <View style={styles.price}>
                <TextAtom
                  color={ColorPalette.priceRed}
                  fontSize={16}
                  fontWeight="bold"
                  text={won(teamPurchasePrice)}
                />
                {saving > 0 && (
                  <View style={styles.badge}>
                    <TextAtom
                      color={ColorPalette.priceRed}
                      fontSize={12}
                      text={`${won(saving)} 더 저렴`}
                    />
                  </View>
                )}
              </View>
            </View>
          </Touchable>
          {saving > 0 && (
            <BlackText
              lineHeight={21}
              style={styles.centered}
              text={'2인 팀구매로 구매하면\n더 저렴한 가격에 구매할 수 있어요!'}
            />
          )}
          <View style={styles.buttons}>
            <Touchable
              onPress={() => close(onSinglePurchaseClick)}
              style={[styles.button, { flex: 112, backgroundColor: ColorPalette.gray20 }]}
            >
              <BlackText fontWeight="bold" text="혼자 구매" />
            </Touchable>
            <Touchable
              onPress={() => close(onTeamPurchaseClick)}
              style={[styles.button, { flex: 186, backgroundColor: ColorPalette.red }]}
            >
              <TextAtom color={ColorPalette.white} fontWeight="bold" text="2인 팀구매 참여" />
            </Touchable>
          </View>
        </View>
      )}
    </CenteredModal>
  );
}

/**
 * `team` must follow `row` in the style array, because the later white background replaces the one
 * from `row`. The flex values 112 and 186 at the two buttons are shares of the width: the team
 * button gets 186 of 298 parts, about 62% of what the gap leaves.
 */
const styles = StyleSheet.create({
  card: { gap: 14, padding: 20 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 10,
    backgroundColor: ColorPalette.ground,
  },
  team: { borderWidth: 1, borderColor: ColorPalette.priceRed, backgroundColor: ColorPalette.white },
  texts: { flex: 1, gap: 4 },
  price: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  badge: {
    paddingVertical: 3,
    paddingHorizontal: 6,
    borderRadius: 4,
    backgroundColor: ColorPalette.blush,
  },
  centered: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { alignItems: 'center', justifyContent: 'center', minHeight: 48, borderRadius: 8 },
});
