import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImpressionTrackedItemList } from '../../catalog/ImpressionTrackedItemList';
import { ColorPalette } from '../../ui/ColorPalette';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { ArrivedItemComponent } from '../claims/ArrivedItemComponent';
import { markArrivedAsSeen } from './markArrivedAsSeen';
import { useOrderPages } from './useOrderPages';

const isFrom = 'MyOrder_Arrived';

export const ArrivedItemsScreen = observer(function ArrivedItemsScreen() {
  const pages = useOrderPages('loadedUserArrivedOrdersList');
  useFocusEffect(useCallback(markArrivedAsSeen, []));
  return (
    <View style={styles.screen}>
      <BasicHeader border title="배송완료" />
      <ImpressionTrackedItemList
        header={
          <View style={styles.head}>
            <BlackText
              fontWeight="bold"
              lineHeight={20}
              text="상품은 잘 받아보셨나요? 문제시 고객센터로 알려 주세요!"
            />
          </View>
        }
        hasRowActions
        isFrom={isFrom}
        list={pages}
        renderEntry={(order) => <ArrivedItemComponent isFrom={isFrom} item={order} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  head: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ColorPalette.line,
    backgroundColor: ColorPalette.white,
  },
});
