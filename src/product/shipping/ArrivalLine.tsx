import { StyleSheet, View } from 'react-native';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';

type TextRun = { bold: string; plain?: undefined } | { plain: string; bold?: undefined };

export const ArrivalLine = ({ texts }: { texts: TextRun[] }) => (
  <View style={styles.line}>
    <ImageManager size={16} source="ShippingInfoTruck" />
    {texts.map(({ bold, plain }) => (
      <BlackText
        fontWeight={bold === undefined ? 'normal' : 'bold'}
        key={bold ?? plain}
        text={bold ?? plain}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 4 },
});
