import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { BundledPicture } from '../../platform/BundledPicture';
import { createLoopingView } from '../../platform/createLoopingView';
import { ColorPalette } from '../ColorPalette';
import { Text } from '../text/Text';
import { startPictures } from './startPictures';

interface Props {
  /** The kind of badge, as the backend names it. Unknown kinds show nothing. */
  animation?: string;
  count?: number;
}

interface Kind {
  position: ViewStyle;
  circle?: ViewStyle;
  mark: ReactNode;
}

const popularMark = (
  <BundledPicture
    source={startPictures.QuickLinkBadgePopular}
    style={{ position: 'absolute', top: 1, width: 20, height: 20 }}
  />
);

const kinds: Record<string, Kind | undefined> = {
  ping: {
    position: { top: -2, left: '60%', width: 14, height: 14 },
    mark: (
      <View
        style={{
          width: 12,
          height: 12,
          borderRadius: 6,
          borderWidth: 2,
          borderColor: 'white',
          backgroundColor: ColorPalette.red,
        }}
      />
    ),
  },
  popular: {
    position: { top: 0, left: '60%', width: 22, height: 22 },
    circle: { left: -3, top: 2 },
    mark: popularMark,
  },
  newEvent: {
    position: { top: 0, left: '65%', width: 22, height: 22 },
    circle: { left: -3, top: 2 },
    mark: popularMark,
  },
};

const Pulse = createLoopingView({ opacity: [1, 0.75, 0], scale: [0.5, 1.75] });

export function Badge({ animation, count = 0 }: Props) {
  const kind = animation !== undefined && Object.hasOwn(kinds, animation) && kinds[animation];
  if (!kind) return null;
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <View style={[styles.box, kind.position]}>
        <Pulse delay={500} duration={1500} key={animation} style={[styles.circle, kind.circle]}>
          {count > 0 && <Text style={styles.count}>{count}</Text>}
        </Pulse>
        {kind.mark}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  circle: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderRadius: 11,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#ffa6b5',
  },
  count: { fontSize: 10 },
});
