import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { ImageManager } from '../../ui/pictures/ImageManager';
import { BlackText } from '../../ui/text/BlackText';
import { GoodServiceExplainModal } from './GoodServiceExplainModal';

export function GoodServiceComponent() {
  const [isExplanationOpen, setIsExplanationOpen] = useState(false);
  return (
    <View style={styles.row}>
      <ImageManager size={15} source="LikeFull" />
      <Touchable hitSlop={15} onPress={() => setIsExplanationOpen(true)} style={styles.label}>
        <BlackText fontSize={12} text="굿서비스" />
        <ImageManager size={11} source="QuestionMark" />
      </Touchable>
      <GoodServiceExplainModal
        modalVisible={isExplanationOpen}
        setModalVisible={setIsExplanationOpen}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flexDirection: 'row', alignItems: 'center', gap: 2, marginLeft: 4 },
});
