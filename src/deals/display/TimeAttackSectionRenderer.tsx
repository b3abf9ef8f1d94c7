/*
 * Shows the time left until a deal ends and reports the end to the surrounding display. The end
 * check and the digits both read the time through the server-time hooks. The report waits until
 * `rolloverDelayMs` after `endsAt`, and until then the digits stand at zero. When the fragment
 * delivers a new `endsAt`, the same component counts down to that one.
 */
import { Fragment, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { graphql, useFragment } from 'react-relay';
import { rolloverDelayMs } from '../../stores/serverClock';
import { toEpochMs } from '../../text/toKoreanTime';
import { ColorPalette } from '../../ui/ColorPalette';
import { BlackText } from '../../ui/text/BlackText';
import { ScreenReaderLabel } from '../../ui/text/ScreenReaderLabel';
import { TextAtom } from '../../ui/text/TextAtom';
import { useServerTime, useServerTimeWhileVisible } from '../../ui/timers/useServerTime';
import type { TimeAttackSectionRenderer_TimeAttackSection$key } from './__generated__/TimeAttackSectionRenderer_TimeAttackSection.graphql';
import { useNotifyDealEnded } from './DisplayRendererContext';

const firstHalf = { backgroundColor: '#E0E0FF', fontColor: '#2220B6' };
const secondHalf = { backgroundColor: '#DEF0FF', fontColor: '#0668B8' };

const pad = (value: number) => String(value).padStart(2, '0');

/** Returns hours, minutes and seconds. */
export function getHalfDayDealLeftTime(milliseconds: number) {
  // A time after the end is held at 0, and `|| 0` catches NaN, which Math.max lets through. For
  // 7,384,000 ms there are 7,384 seconds: 2 full hours, 123 full minutes of which 123 % 60 = 3
  // remain, and 7,384 % 60 = 4 seconds, so 02, 03, 04. The hours don't wrap at 24.
  const seconds = Math.max(0, Math.floor(milliseconds / 1000)) || 0;
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(pad);
}

/** A countdown to the end of a deal. When the deal ends, the next deal is requested. */
export function TimeAttackSectionRenderer({
  sectionRef,
}: {
  sectionRef: TimeAttackSectionRenderer_TimeAttackSection$key;
}) {
  const { uiType, endsAt } = useFragment(
    graphql`
      fragment TimeAttackSectionRenderer_TimeAttackSection on TimeAttackSection {
        uiType
        endsAt
      }
    `,
    sectionRef,
  );
  const notifyDealEnded = useNotifyDealEnded();
  const endTime = toEpochMs(endsAt);
  // If `endTime` is NaN, this comparison is false, so the effect below reports nothing.
  const hasEnded = useServerTime((now) => endTime + rolloverDelayMs <= now);
  // Holds the end time that was last reported, in a ref because a change needs no new render. The
  // effect also runs again when `notifyDealEnded` changes, and the comparison with `endTime` then
  // prevents a second report of the same end. A different end time that has passed as well is
  // still reported.
  const reportedEnd = useRef<number>(undefined);
  useEffect(() => {
    // If the phone's clock was fast, the deal's end was reported too early. This reset allows a second report at the
    // real end.
    if (!hasEnded) reportedEnd.current = undefined;
    if (!hasEnded || reportedEnd.current === endTime) return;
    reportedEnd.current = endTime;
    notifyDealEnded();
  }, [hasEnded, endTime, notifyDealEnded]);
  // This return must stay below the hooks, because React needs the same hooks to run in the same
  // order on each render.
  if (Number.isNaN(endTime)) return null;
  // 'halfDayDeal-part1' splits into 'halfDayDeal' and 'part1' and gets the first colours. Null, a
  // value without a hyphen and any other second part get the second colours.
  const isFirstHalf = uiType?.split('-')[1] === 'part1';
  return (
    <View style={styles.section}>
      <BlackText color={ColorPalette.black} fontSize={13} lineHeight={15.6} text="특가 종료까지" />
      <HalfDayDealTimeAttachSection endTime={endTime} {...(isFirstHalf ? firstHalf : secondHalf)} />
    </View>
  );
}

function HalfDayDealTimeAttachSection({
  endTime,
  fontColor,
  backgroundColor,
}: typeof firstHalf & { endTime: number }) {
  // The parts are joined because two strings with the same digits are equal, whereas each call
  // makes a new array. The string also serves as the screen reader's label, and is split again
  // below to draw one box per part.
  const text = useServerTimeWhileVisible((now) => getHalfDayDealLeftTime(endTime - now).join(':'));
  return (
    <ScreenReaderLabel style={styles.row} text={text}>
      {text.split(':').map((digits, index) => (
        <Fragment key={index}>
          {index > 0 && <TextAtom color={fontColor} fontSize={24} fontWeight="900" text=":" />}
          <View style={[styles.box, { backgroundColor }]}>
            <TextAtom
              color={fontColor}
              fontSize={24}
              fontWeight="900"
              lineHeight={28}
              style={styles.digits}
              text={digits}
            />
          </View>
        </Fragment>
      ))}
    </ScreenReaderLabel>
  );
}

/**
 * 'tabular-nums' gives the digits equal widths, so the boxes don't shift as the seconds change.
 */
const styles = StyleSheet.create({
  section: { alignItems: 'center', justifyContent: 'center', gap: 8, paddingVertical: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  box: { minWidth: 56, alignItems: 'center', padding: 4, borderRadius: 8 },
  digits: { letterSpacing: 2, fontVariant: ['tabular-nums'] },
});
