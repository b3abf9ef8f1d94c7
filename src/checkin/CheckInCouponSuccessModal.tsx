/*
 * Tells the user in a centred modal that the exchange worked and lists the coupons held in
 * UserStore. The parent owns the visibility: it passes showModal in and gets setShowModal(false)
 * back when the button is pressed. That press first goes to the close function which the modal
 * gives its children, with the hiding and the navigation handed over as a callback.
 */
import { observer } from 'mobx-react-lite';
import { FlatList, StyleSheet, View } from 'react-native';
import { CouponComponent } from '../coupons/CouponComponent';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { UserStore } from '../stores/UserStore';
import { BasicButton } from '../ui/buttons/BasicButton';
import { ColorPalette } from '../ui/ColorPalette';
import { CenteredModal } from '../ui/modals/CenteredModal';
import { PartyPoppers } from '../ui/pictures/PartyPoppers';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';

interface Props {
  showModal: boolean;
  setShowModal: (isShown: boolean) => void;
  topText: string;
  bottomText: string;
}

/** Shown after the user has bought a coupon with points. */
export const CheckInCouponSuccessModal = observer(function CheckInCouponSuccessModal({
  showModal,
  setShowModal,
  topText,
  bottomText,
}: Props) {
  const navigation = useAppNavigation();
  // The coupons are copied before reverse(), which would otherwise reorder the store's own array
  // in place. The two reversals cancel out on screen: [A, B, C] becomes [C, B, A], and the
  // inverted list draws that from the bottom up, so A is at the top and C at the bottom.
  return (
    <CenteredModal
      backdropOpacity={0.33}
      name={topText}
      hasOwnScroll
      style={styles.sheet}
      visible={showModal}
      width={280}
    >
      {(close) => (
        <>
          <PartyPoppers distance={10} durationMs={1500} size={48} style={{ marginHorizontal: 10 }}>
            <Heading text={topText} />
          </PartyPoppers>
          <TextAtom color={ColorPalette.gray60} text={bottomText} />
          <FlatList
            // An inverted list starts at the bottom, where the new coupon is.
            data={[...UserStore.couponsInfo].reverse()}
            ItemSeparatorComponent={Gap}
            inverted
            keyExtractor={({ _id }) => _id}
            renderItem={({ item }) => <CouponComponent item={item} />}
            style={styles.list}
          />
          <View style={styles.button}>
            <BasicButton
              height={44}
              onPress={() =>
                close(() => {
                  // The parent's flag is cleared before navigating, so the modal isn't still
                  // marked as shown if the user comes back to this screen.
                  setShowModal(false);
                  navigation.navigate('TimeDealScreen');
                })
              }
              red
              text="계속 쇼핑하기"
            />
          </View>
        </>
      )}
    </CenteredModal>
  );
});

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  sheet: { alignItems: 'center', gap: 12, padding: 20, backgroundColor: ColorPalette.ground },
  list: { flexGrow: 0, maxHeight: 260 },
  gap: { height: 12 },
  button: { alignSelf: 'stretch' },
});
