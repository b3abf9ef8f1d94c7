/*
 * Tells the user in a centered modal which option of the product comes free. The fragment supplies
 * the option groups and the deal variant group; the id of the first deal variant is looked up
 * among the options, and the match decides both whether the modal starts open and which name the
 * tag shows. After that, visibility is local state: both buttons call the `close` that the modal
 * hands to its child function, and `onClose` sets the state to false.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { RemotePicture } from '../../platform/RemotePicture';
import { RoundCloseButton } from '../../ui/buttons/RoundCloseButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { BlackText } from '../../ui/text/BlackText';
import { WhiteText } from '../../ui/text/WhiteText';
import type { ProductDetailGrovioHarvestModalGroup_Product$key } from './__generated__/ProductDetailGrovioHarvestModalGroup_Product.graphql';

export function ProductDetailGrovioHarvestModalGroup({
  productRef,
}: {
  productRef: ProductDetailGrovioHarvestModalGroup_Product$key;
}) {
  const { optionGroups, variantGroups } = useFragment(
    graphql`
      fragment ProductDetailGrovioHarvestModalGroup_Product on Product
      @argumentDefinitions(dealType: { type: "String" }, useFallback: { type: "Boolean" }) {
        optionGroups {
          options {
            _id
            name
          }
        }
        variantGroups(dealType: $dealType, useFallback: $useFallback) {
          dealVariantGroup {
            variants {
              _id
            }
          }
        }
      }
    `,
    productRef,
  );
  // The deal group and its variant list may both be absent, and the list may be empty. The id is
  // then undefined, which matches no option, so the modal doesn't open.
  const freeVariant = variantGroups.dealVariantGroup?.variants?.[0];
  // Compares the variant id with the ids of single options. A variant that joins two options, such
  // as `black_M`, equals neither `black` nor `M` and finds nothing.
  const option = optionGroups
    .flatMap(({ options }) => options)
    .find(({ _id }) => _id === freeVariant?._id);
  // The initial value counts on the first render only. A match that arrives with later data
  // doesn't open the modal, and a closed modal stays closed until the component mounts again.
  const [isShown, setIsShown] = useState(option !== undefined);
  return (
    <CenteredModal
      isTransparent
      name="무료 옵션 안내"
      onClose={() => setIsShown(false)}
      visible={isShown}
      width={280}
    >
      {(close) => (
        <>
          <RoundCloseButton
            onPress={() => close()}
            size={32}
            source="GrovioModalCloseButton"
            style={styles.close}
          />
          <View style={styles.card}>
            <RemotePicture style={styles.picture} uri={resize(pictureUrls.harvest)} />
            <View style={styles.line}>
              <BlackText fontSize={16} fontWeight="bold" text="무료 옵션:" />
              <View style={styles.tag}>
                <WhiteText fontSize={16} fontWeight="bold" text={option?.name ?? ''} />
              </View>
            </View>
            <Touchable onPress={() => close()} style={styles.button}>
              <WhiteText fontSize={18} fontWeight="bold" text="확인" />
            </Touchable>
          </View>
        </>
      )}
    </CenteredModal>
  );
}

const styles = StyleSheet.create({
  close: { alignSelf: 'flex-end' },
  card: {
    alignItems: 'center',
    gap: 16,
    padding: 20,
    borderRadius: 20,
    backgroundColor: ColorPalette.white,
  },
  picture: { width: '100%', aspectRatio: 358 / 458 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  tag: {
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: '#D93A42',
  },
  button: {
    alignSelf: 'stretch',
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
    backgroundColor: ColorPalette.red,
  },
});
