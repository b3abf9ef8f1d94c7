import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../../auth/FormLayout';
import { LoginTextInput } from '../../auth/LoginTextInput';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { alert } from '../../platform/dialogs';
import { OrderStore } from '../../stores/OrderStore';
import { UserStore } from '../../stores/UserStore';
import { FullWidthButton } from '../../ui/buttons/FullWidthButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { useFocusCheck } from '../../ui/hooks/useFocusCheck';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import type { TextInput } from '../../ui/inputs/TextInput';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { LabeledField } from '../LabeledField';
import { countCompletedSteps, emptyCard, fillCardField } from './cardFields';
import { registerCard, unknownRegistrationText } from './registerCard';

type Hints = Pick<
  Parameters<typeof LoginTextInput>[0],
  'accessibilityLabel' | 'placeholder' | 'autoComplete' | 'secureTextEntry'
>;

/** In the order of `cardFields`. */
const hints: Hints[] = [
  { accessibilityLabel: '카드 번호 첫째 자리', placeholder: '0000', autoComplete: 'cc-number' },
  { accessibilityLabel: '카드 번호 둘째 자리', placeholder: '0000', secureTextEntry: true },
  { accessibilityLabel: '카드 번호 셋째 자리', placeholder: '0000', secureTextEntry: true },
  { accessibilityLabel: '카드 번호 넷째 자리', placeholder: '0000' },
  { accessibilityLabel: '유효 기간 월', placeholder: 'MM', autoComplete: 'cc-exp-month' },
  { accessibilityLabel: '유효 기간 연도', placeholder: 'YY', autoComplete: 'cc-exp-year' },
  { accessibilityLabel: '비밀번호 앞 2자리', placeholder: '00', secureTextEntry: true },
  { accessibilityLabel: '주민번호 앞 6자리', placeholder: 'YYMMDD' },
];

/** Registers a card at NicePay or Toss. Never persist or log the card data. */
export function AddPayCard() {
  const { origin, pgCompany } = useRouteParams('AddPayCard');
  const gateway = pgCompany === 'toss-pay' ? pgCompany : 'nice-pay';
  const navigation = useAppNavigation();
  const isFocused = useFocusCheck();
  const [isBusy, run] = useOneAtATime();
  const [card, setCard] = useState<readonly string[]>(emptyCard);
  // Holds the latest values, because autofill may change several fields before the next render.
  const latestCard = useRef(card);
  const [next, setNext] = useState<number>();
  const inputs = useRef<(TextInput | null)[]>([]);
  const step = useRef(0);
  step.current = Math.max(step.current, countCompletedSteps(card));

  // Focuses in an effect, because the next field may not be mounted yet.
  useEffect(() => {
    if (next !== undefined) inputs.current[next]?.focus();
    setNext(undefined);
  }, [next]);

  const register = async () => {
    const refusal = await registerCard(gateway, card, origin);
    if (!isFocused()) return;
    if (refusal)
      return alert(refusal === unknownRegistrationText ? '' : '카드 등록 실패', refusal, [
        { text: '확인', style: 'cancel' },
      ]);
    setCard(emptyCard);
    OrderStore.setPaymentMethodType(gateway);
    if (origin === 'onlyBrumel') {
      UserStore.setUserDefaultPaymentMethod(gateway);
      navigation.navigate('OrderMain');
    } else navigation.navigate('Payment', { pgCompany: gateway, origin });
  };

  const renderField = (fieldIndex: number) => (
    <LoginTextInput
      autoComplete="off"
      {...hints[fieldIndex]}
      keyboardType="number-pad"
      needsFocus={fieldIndex === 0}
      onChangeText={(text) => {
        const filledCard = fillCardField(latestCard.current, fieldIndex, text);
        latestCard.current = filledCard.card;
        setCard(filledCard.card);
        setNext(filledCard.next);
      }}
      ref={(input) => {
        inputs.current[fieldIndex] = input;
      }}
      style={styles.field}
      value={card[fieldIndex]}
    />
  );

  return (
    <FormLayout isBusy={isBusy} header={<BasicHeader border title="새 카드 등록하기" />}>
      <View style={styles.fields}>
        <LabeledField label="카드 번호">
          <View style={styles.row}>
            {renderField(0)}
            {renderField(1)}
            {renderField(2)}
            {renderField(3)}
          </View>
        </LabeledField>
        {step.current >= 1 && (
          <View style={styles.halves}>
            <LabeledField label="유효 기간" style={styles.half}>
              <View style={styles.row}>
                {renderField(4)}
                {renderField(5)}
              </View>
            </LabeledField>
            {step.current >= 2 ? (
              <LabeledField label="비밀번호 앞 2자리" style={styles.half}>
                <View style={styles.row}>
                  {renderField(6)}
                  <BlackText fontSize={18} fontWeight="bold" style={styles.rest} text="**" />
                </View>
              </LabeledField>
            ) : (
              <View style={styles.half} />
            )}
          </View>
        )}
        {step.current >= 3 && (
          <LabeledField label="주민번호 앞 6자리">
            <View style={styles.row}>{renderField(7)}</View>
            <BlackText
              color={ColorPalette.gray60}
              fontSize={13}
              text="* 법인카드는 사업자등록번호 10자리"
            />
          </LabeledField>
        )}
      </View>
      {step.current >= 4 && (
        <FullWidthButton
          bold
          fontSize={18}
          height={52}
          onPress={() => run(register)}
          red
          text="등록하기"
        />
      )}
    </FormLayout>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 24, paddingHorizontal: 16, paddingTop: 24, paddingBottom: 36 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { flex: 1, minWidth: 0 },
  halves: { flexDirection: 'row', gap: 16 },
  half: { flex: 1 },
  rest: { width: 40, textAlign: 'center' },
});
