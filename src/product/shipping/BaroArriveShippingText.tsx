import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { UserStore } from '../../stores/UserStore';
import { truncate } from '../../text/truncate';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { RedText } from '../../ui/text/RedText';
import { WhiteText } from '../../ui/text/WhiteText';
import type { BaroArriveShippingText_LegacyProductShippingFastArrivalInfo$key } from './__generated__/BaroArriveShippingText_LegacyProductShippingFastArrivalInfo.graphql';
import { CharcoalText } from './CharcoalText';
import { ExplainBaroArriveBottomModal } from './ExplainBaroArriveBottomModal';

/** The arrival time of a product with fast delivery. */
export const BaroArriveShippingText = observer(function BaroArriveShippingText({
  legacyProductShippingFastArrivalInfoRef,
  cost,
}: {
  cost: ReactNode;
  legacyProductShippingFastArrivalInfoRef: BaroArriveShippingText_LegacyProductShippingFastArrivalInfo$key;
}) {
  const { badgeText, text, subText } = useFragment(
    graphql`
      fragment BaroArriveShippingText_LegacyProductShippingFastArrivalInfo on LegacyProductShippingFastArrivalInfo {
        badgeText
        subText
        text
      }
    `,
    legacyProductShippingFastArrivalInfoRef,
  );
  const navigation = useAppNavigation();
  const [isExplanationOpen, setIsExplanationOpen] = useState(false);
  const { postcodeAddress = '' } = UserStore.userDefaultOrderAddressInfo;
  const address = truncate(postcodeAddress, 13);
  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <ImageManager alt="바로도착 배송" source="BaroArriveLogo" style={styles.logo} />
        <Touchable
          accessibilityLabel="바로도착 배송안내"
          hitSlop={15}
          onPress={() => setIsExplanationOpen(true)}
        >
          <ImageManager source="InfoIcon" style={styles.info} />
        </Touchable>
        <View style={styles.atEnd}>{cost}</View>
      </View>
      <View style={styles.box}>
        <View style={styles.promise}>
          <View style={styles.badge}>
            <ImageManager source="BaroRectangle" style={styles.badgeGround} />
            <WhiteText fontSize={12} text={badgeText ?? ''} />
          </View>
          <View style={styles.words}>
            <View style={styles.line}>
              <BlackText fontWeight="600" text={text ?? ''} />
              <RedText fontWeight="600" text=" 밤 12시 전" />
              <BlackText fontWeight="600" text=" 도착" />
            </View>
            {subText ? <BlackText fontSize={12} text={subText} /> : null}
          </View>
        </View>
        <View style={styles.address}>
          <ImageManager source="Pin" style={styles.pin} />
          {address ? (
            <>
              <CharcoalText fontWeight="bold" text="집" />
              <CharcoalText fontSize={12} style={styles.position} text={`(${address}) 도착기준`} />
            </>
          ) : (
            <CharcoalText fontSize={12} text="배송지를 등록하면 도착일이 정확해져요" />
          )}
          <Touchable
            hitSlop={15}
            onPress={() =>
              navigation.navigate('ShippingAddress', { changeAddressFrom: 'baroArrive' })
            }
            style={styles.atEnd}
          >
            <GrayText dark fontSize={11} style={styles.change} text={address ? '변경' : '등록'} />
          </Touchable>
        </View>
      </View>
      <ExplainBaroArriveBottomModal
        modalVisible={isExplanationOpen}
        setModalVisible={() => setIsExplanationOpen(false)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  logo: { width: 95, height: 14 },
  info: { width: 14, height: 14 },
  atEnd: { flexShrink: 1, marginLeft: 'auto' },
  box: {
    minHeight: 100,
    justifyContent: 'space-between',
    gap: 6,
    padding: 12,
    borderRadius: 5,
    backgroundColor: ColorPalette.ground,
  },
  promise: { flexDirection: 'row', gap: 6 },
  badge: { width: 43, height: 21, justifyContent: 'center', paddingLeft: 6 },
  badgeGround: { position: 'absolute', top: 0, left: 0, width: 43, height: 21 },
  words: { flex: 1, gap: 4 },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 21 },
  address: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    padding: 8,
    borderRadius: 5,
    backgroundColor: ColorPalette.white,
  },
  pin: { width: 14, height: 17 },
  position: { flexShrink: 1 },
  change: { textAlign: 'right' },
});
