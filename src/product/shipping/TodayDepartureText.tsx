/*
 * Tells the user whether an order paid now still leaves today. Before the deadline it shows a
 * countdown; otherwise it shows why today is ruled out and the day on which the order can leave.
 * `getTodayDeparture` decides this from Korean time corrected by the server clock offset. The same
 * offset is subtracted from the deadline again, so that the timer gets a timestamp on the device's
 * clock.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { toKoreanTime } from '../../text/toKoreanTime';
import { ColorPalette } from '../../ui/ColorPalette';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { RedText } from '../../ui/text/RedText';
import { BlackTextTimer } from '../../ui/timers/BlackTextTimer';
import { useServerClockOffset } from '../../ui/timers/useServerTime';
import type { TodayDepartureText_TodayDeparture$key } from './__generated__/TodayDepartureText_TodayDeparture.graphql';
import { getTodayDeparture } from './getTodayDeparture';

interface Props {
  todayDepartureRef: TodayDepartureText_TodayDeparture$key;
  /**
   * Days as `YYYY-MM-DD`, because `getTodayDeparture` compares them as strings.
   */
  holidays: readonly string[];
}

export function TodayDepartureText({ todayDepartureRef, holidays }: Props) {
  const today = useFragment(
    graphql`
      fragment TodayDepartureText_TodayDeparture on LegacyProductTodayDepartureInfo {
        orderFinishDeadline {
          hour
          minute
        }
        regularClosedDays
        irregularClosedDays
        departurePossibleDay
      }
    `,
    todayDepartureRef,
  );
  // Uses the time at which the page opened, so that the text stays the same when the countdown ends.
  const [openedAt] = useState(Date.now);
  // Milliseconds to add to the device clock to get server time. Without a known offset, the device
  // clock is taken as it is.
  const clockOffset = useServerClockOffset() ?? 0;
  // If the device is two minutes slow and shows 13:57, `now` is 13:59, still before a 14:00
  // deadline. The timer then gets 13:58 in device time, so one minute remains on either clock.
  // Only `openedAt` is fixed: an offset that arrives later changes `now`, and the decision is made
  // again.
  const now = toKoreanTime(openedAt + clockOffset);
  const { isClosed, isBeforeDeadline, deadline } = getTodayDeparture(now, today, holidays);

  // Also false on closed days, so the countdown appears only on days with shipping.
  if (isBeforeDeadline) {
    return (
      <View style={styles.row}>
        <ImageManager size={40} source="TodayDepartureDetail" />
        <View style={styles.texts}>
          <BlackText fontSize={15} fontWeight="bold" text="오늘출발 상품" />
          <View style={styles.line}>
            <BlackTextTimer
              color={ColorPalette.red}
              fontWeight="bold"
              interval={1000}
              timerMinutes={0}
              timeStamp={deadline.valueOf() - clockOffset}
            />
            <RedText fontSize={13} fontWeight="bold" text="내 결제 시" />
            <BlackText fontSize={13} text="오늘 바로 발송됩니다." />
          </View>
        </View>
      </View>
    );
  }
  // Covers closed days as well as a missed deadline; `isClosed` changes only the title. Without a
  // departure day, its text is empty and the words around it remain.
  return (
    <View style={styles.row}>
      <ImageManager size={40} source="TodayDepartureDetailReverse" />
      <View style={styles.texts}>
        <BlackText
          fontSize={15}
          fontWeight="bold"
          text={isClosed ? '오늘출발 휴무일' : `오늘출발 ${deadline.format('HH:mm')} 마감`}
        />
        <View style={styles.line}>
          <BlackText fontSize={13} text="지금 주문 시" />
          <RedText fontSize={13} fontWeight="bold" text={today.departurePossibleDay ?? ''} />
          <BlackText fontSize={13} text="발송됩니다." />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 1, gap: 4 },
  // Separates the words with `columnGap`, because a space would indent the text after a line break.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 3 },
});
