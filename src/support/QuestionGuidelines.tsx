/*
 * Shows two notes for people writing a question: a link to the order list for exchanges and
 * returns, and a warning that other customers can read the question.
 */
import { StyleSheet, View } from 'react-native';
import { ColorPalette } from '../ui/ColorPalette';
import { TextAtom } from '../ui/text/TextAtom';
import { OrderListLink } from './OrderListLink';

export const QuestionGuidelines = () => (
  <View style={styles.notes}>
    <OrderListLink textAfter="에서 신청해주세요." textBefore="* 교환, 반품은 " />
    <TextAtom
      color={ColorPalette.gray60}
      fontSize={13}
      lineHeight={19}
      text="* 개인 정보를 문의에 남기지 마세요. 문의는 다른 고객님들도 확인할 수 있어 주민 번호, 전화 번호, 주소 등을 남기면 도용될 수 있습니다."
    />
  </View>
);

const styles = StyleSheet.create({ notes: { gap: 8 } });
