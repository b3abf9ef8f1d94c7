/*
 * Offers two ways to ask a question, each as a card with examples. The card about a purchase
 * navigates to the choice of an order, while the one about the service calls the `openChannelTalk`
 * function it was given. A line below them sends users who want an exchange or a return to their
 * order list instead.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { ImageManager } from '../ui/pictures/ImageManager';
import { BlackText } from '../ui/text/BlackText';
import { Heading } from '../ui/text/Heading';
import { TextAtom } from '../ui/text/TextAtom';
import { logFaqEvent } from './logFaqEvent';
import { OrderListLink } from './OrderListLink';

interface CardProps {
  title: string;
  examples: string;
  onPress: () => void;
}

/**
 * The text column has `flex: 1`, so long examples wrap inside it and don't push the arrow out of
 * the card.
 */
const Card = ({ title, examples, onPress }: CardProps) => (
  <Touchable onPress={onPress} style={styles.card}>
    <View style={styles.words}>
      <BlackText fontSize={16} fontWeight="bold" lineHeight={22} text={title} />
      <TextAtom color={ColorPalette.gray60} fontSize={13} lineHeight={18} text={` ${examples}`} />
    </View>
    <ImageManager size={20} source="QuestionArrowRight" />
  </Touchable>
);

/** Lets the user choose between asking a seller and asking customer support. */
export function MakeQuestion({ openChannelTalk }: { openChannelTalk: () => void }) {
  const navigation = useAppNavigation();
  // `useFocusEffect` runs again whenever its callback changes. The empty dependency list keeps the
  // callback the same, so a page view is logged once for each time the screen gains focus, and not
  // again on a mere re-render.
  useFocusEffect(useCallback(() => logFaqEvent({ type: 'question_pageview' }), []));
  return (
    <ScrollView contentContainerStyle={styles.content} style={styles.screen}>
      <Heading fontSize={20} style={styles.heading} text="어떤 점이 궁금하신가요?" />
      <Card
        examples="상품 문의, 출고, 배송 등"
        onPress={() => navigation.navigate('OrderQuestionSelection', {})}
        title="구매한 상품에 질문이 있나요?"
      />
      <Card
        examples="게임, 쿠폰, 이벤트, 알림/푸시, 버그/피드백 등"
        onPress={openChannelTalk}
        title="서비스 이용이 불편하신가요?"
      />
      <OrderListLink textAfter="을 이용해주세요." textBefore="  * 교환/반품 신청은 " />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.ground },
  content: { gap: 12, padding: 16 },
  heading: { marginVertical: 12 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 88,
    padding: 20,
    borderRadius: 12,
    backgroundColor: ColorPalette.white,
  },
  words: { flex: 1, gap: 6 },
});
