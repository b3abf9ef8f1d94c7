/*
 * Shows the tracking number, the courier and the delivery history of an order in a modal. The
 * parent owns the visibility and the data, and the modal only asks to be closed through
 * `setShowModal`. Below a fixed header row there is either a loading indicator, the list of
 * tracking events, or a single row for the upload of the invoice if no events are known.
 */
import { useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import type { DeliveryInfo } from '../../net/records/Order';
import { toKoreanTime } from '../../text/toKoreanTime';
import { ColorPalette } from '../../ui/ColorPalette';
import { CenteredModal } from '../../ui/modals/CenteredModal';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';

interface Props {
  showModal: boolean;
  setShowModal: (visible: boolean) => void;
  /**
   * May be undefined, for example while it is being loaded. The texts then fall back to "to be
   * added later" for the number and to the default courier.
   */
  shippingInfo?: DeliveryInfo;
  /**
   * Used only in the single row that stands in for an empty history.
   */
  shippingStartedAt?: string;
  isLoading?: boolean;
}

/**
 * The header and the entries share this row, and its cells have equal widths, so the three columns
 * line up. The index can serve as the key because cells have fixed positions and are never
 * reordered.
 */
const Row = ({ cells }: { cells: (string | undefined)[] }) => (
  <View style={styles.row}>
    {cells.map((text, index) => (
      <TextAtom
        color={ColorPalette.gray60}
        fontSize={12}
        key={index}
        lineHeight={17}
        style={styles.cell}
        text={text}
      />
    ))}
  </View>
);

export const ShippingTrackingModal = ({
  showModal,
  setShowModal,
  shippingInfo,
  shippingStartedAt,
  isLoading = false,
}: Props) => {
  // Each change of the content's size scrolls to the end through this ref, so the last entries are
  // visible without scrolling once the history is longer than the box. There is no animation, so
  // the list doesn't visibly run down.
  const list = useRef<ScrollView>(null);
  // Postal shipping replaces both the number and the courier, even if `shippingInfo` contains
  // them.
  const isPost = shippingInfo?.isPostalShipping;
  // A missing history is treated like an empty one, and both lead to the invoice row.
  const rows = shippingInfo?.trackingDetail ?? [];
  return (
    <CenteredModal
      hasCloseButton
      name="배송조회"
      onClose={() => setShowModal(false)}
      visible={showModal}
      width={280}
    >
      <View style={styles.card}>
        <BlackText
          text={`송장 번호 : ${isPost ? '우편 배송' : (shippingInfo?.shippingNumber ?? '추후 추가예정')}`}
        />
        <BlackText
          text={`택배사 : ${isPost ? '우편 배송' : (shippingInfo?.shippingCompanyName ?? 'CJ대한통운')}`}
        />
        <View style={styles.rule} />
        <Row cells={['상태', '시간', '위치']} />
        {isLoading ? (
          <View style={styles.loading}>
            <ActivityIndicator color={ColorPalette.red} />
            <TextAtom color={ColorPalette.gray60} text="배송 정보를 불러오는 중..." />
          </View>
        ) : (
          <ScrollView
            nestedScrollEnabled
            onContentSizeChange={() => list.current?.scrollToEnd({ animated: false })}
            ref={list}
            style={styles.rows}
          >
            {rows.length ? (
              rows.map(({ _id, kind, timeString, where }) => (
                <Row
                  cells={[
                    kind,
                    timeString && toKoreanTime(timeString).format('YYYY-MM-DD HH:mm:ss'),
                    where,
                  ]}
                  key={_id ?? timeString}
                />
              ))
            ) : (
              <Row
                cells={[
                  '송장 업로드',
                  toKoreanTime(shippingStartedAt).format('YYYY-MM-DD HH:mm:ss'),
                  '출고지',
                ]}
              />
            )}
          </ScrollView>
        )}
      </View>
    </CenteredModal>
  );
};

/**
 * A row with one line of text is 17 + 2 × 3 = 23 high, so `maxHeight` 120 shows about five rows
 * before the list has to scroll.
 */
const styles = StyleSheet.create({
  card: { gap: 8, padding: 20 },
  rule: { height: 1, marginVertical: 4, backgroundColor: ColorPalette.line },
  row: { flexDirection: 'row', gap: 6, paddingVertical: 3 },
  cell: { flex: 1 },
  rows: { maxHeight: 120 },
  loading: { alignItems: 'center', gap: 8, paddingVertical: 16 },
});
