/*
 * Frames the hourly deals as a full screen, with an optional header, and works out the name under
 * which later pages know where the user came from.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { useTimeDealDisplay } from '../display/TimeDealDisplay';
import { TimeDealListComponent } from './TimeDealListComponent';

interface Props {
  /** Hides the header, because the farming game's screen already has one. */
  isForGame?: boolean;
  /**
   * Takes precedence over both default names, even in a mission. An empty string counts as not
   * given.
   */
  enteringComponent?: string;
  isTimeDealBrowsingMission?: boolean;
}

export function TimeDealScreen({
  isForGame = false,
  enteringComponent,
  isTimeDealBrowsingMission = false,
}: Props) {
  // The list appends to this name: a mission's product page gets
  // 'Grovio_timeDealBrowsing_timedeal'.
  const entry = isTimeDealBrowsingMission ? 'Grovio_timeDealBrowsing' : 'TimeDealScreen';
  useTimeDealDisplay();
  return (
    <View style={styles.screen}>
      {!isForGame && <BasicHeader title="타임특가" />}
      <TimeDealListComponent enteringComponent={enteringComponent || entry} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: ColorPalette.white } });
