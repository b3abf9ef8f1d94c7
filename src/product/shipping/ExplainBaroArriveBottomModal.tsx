/*
 * Shows a bottom sheet that explains fast delivery: two regions with their cutoff tables, then the
 * notes and a confirm button. `Region` takes its rows from `tables` by `kind`, so the keys of that
 * object are the permitted kinds. The parent owns the visibility, and the button only asks the
 * sheet to close.
 */
import { StyleSheet, View } from 'react-native';
import { MainButton } from '../../ui/buttons/MainButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { Sheet } from '../../ui/modals/Sheet';
import { BlackText } from '../../ui/text/BlackText';
import { GrayText } from '../../ui/text/GrayText';
import { Heading } from '../../ui/text/Heading';

/**
 * Each row pairs the time at which the team is complete with the arrival time. The first cell is
 * also the React key of its row, so it must be unique within a table, and the two cells of a row
 * must differ because each text is the key of its cell.
 */
const tables = {
  today: [
    ['오전 11시 30분 이전', '당일 밤 12시 전'],
    ['오전 11시 30분 이후', '익일 밤 12시 전'],
  ],
  tomorrow: [
    ['오후 15시 30분 이전', '익일 밤 12시 전'],
    ['오후 15시 30분 이후', '모레 밤 12시 전'],
  ],
};

const notes = [
  '* 원활한 바로도착 배송을 위해 마감시간 이후 혹은 발송이 시작된 후에는 주문취소가 제한 될 수 있습니다.',
  '* 도서산간 지역, 주말 외 공휴일, 천재지변, 운송사 사유 등 예외적인 사유로 배송 일정에 변동이 있을 수 있습니다.',
  '* 원활한 배송을 위해 배송지 출입방법 수신 등의 정보 요청을 위하여 배송 위탁업체의 별도 알림톡이 발송될 수 있습니다. (위탁업체명: 딜리래빗, CJ대한통운)',
];

interface RegionProps {
  title: string;
  kind: keyof typeof tables;
  cost?: string;
}

/**
 * The header is put in front of the chosen rows, so index 0 gets the background and the larger
 * font. `today` therefore draws three rows: the header and two cutoffs.
 */
const Region = ({ title, kind, cost = '배송비 무료' }: RegionProps) => (
  <View style={styles.region}>
    <BlackText fontWeight="600" text={title} />
    <GrayText dark fontSize={13} text={cost} />
    <View style={styles.table}>
      {[['팀모집완료 시간', '도착 예정일'], ...tables[kind]].map((row, index) => (
        <View key={row[0]} style={[styles.row, index === 0 && styles.header]}>
          {row.map((text) => (
            <View key={text} style={styles.cell}>
              <BlackText fontSize={index === 0 ? 13 : 12} text={text} />
            </View>
          ))}
        </View>
      ))}
    </View>
  </View>
);

export const ExplainBaroArriveBottomModal = ({
  modalVisible,
  setModalVisible,
}: {
  /**
   * `setModalVisible` gets no value, so the parent has to set this to false itself.
   */
  modalVisible: boolean;
  /** Called after the sheet has closed. */
  setModalVisible: () => void;
}) => (
  <Sheet
    hasGrabBar={false}
    name="바로도착 배송안내"
    onClose={setModalVisible}
    visible={modalVisible}
  >
    {(close) => (
      <View style={styles.sheet}>
        <Heading fontSize={20} text="바로도착 배송안내" />
        <Region kind="today" title="서울/경기 일부 - 당일도착" />
        <Region
          cost="배송비 무료 (제주·도서산간은 추가)"
          kind="tomorrow"
          title="서울/경기 제외 - 익일도착"
        />
        <View style={styles.rule} />
        {notes.map((note) => (
          <GrayText key={note} dark fontSize={12} lineHeight={17} text={note} />
        ))}
        <MainButton isSecondary onPress={() => close()} text="확인" />
      </View>
    )}
  </Sheet>
);

/**
 * The table draws the top and left edges and each cell its right and bottom ones, so that no grid
 * line is doubled.
 */
const styles = StyleSheet.create({
  sheet: { gap: 12, paddingTop: 28, paddingHorizontal: 20, paddingBottom: 16 },
  region: { gap: 6, marginTop: 8 },
  table: { marginTop: 4, borderTopWidth: 1, borderLeftWidth: 1, borderColor: ColorPalette.line },
  row: { flexDirection: 'row' },
  header: { backgroundColor: ColorPalette.ground },
  cell: {
    flex: 1,
    minHeight: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRightWidth: 1,
    borderBottomWidth: 1,
    borderColor: ColorPalette.line,
  },
  rule: { height: 1, marginVertical: 4, backgroundColor: ColorPalette.line },
});
