import { Keyboard, StyleSheet, View } from 'react-native';
import type { RouteName } from '../navigation/routes';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { BasicButton } from '../ui/buttons/BasicButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { SquareCheckbox } from '../ui/inputs/SquareCheckbox';
import { BlackText } from '../ui/text/BlackText';
import { TextAtom } from '../ui/text/TextAtom';

export interface FormConsents {
  privacy: boolean;
  terms: boolean;
  /** How many optional rows are checked. Checking a row also checks the optional rows above it. */
  optional: number;
}

export const noConsents: FormConsents = { privacy: false, terms: false, optional: 0 };
const allConsents: FormConsents = { privacy: true, terms: true, optional: 4 };

interface Row {
  label: string;
  /** Screen with the full text. */
  document?: RouteName;
  isSmall?: boolean;
  isGiven: (consents: FormConsents) => boolean;
  toggle: (consents: FormConsents) => FormConsents;
}

const optionalRow = (position: number, row: Pick<Row, 'label' | 'document' | 'isSmall'>): Row => ({
  ...row,
  isGiven: ({ optional }) => optional > position,
  toggle: (consents) => ({
    ...consents,
    optional: consents.optional > position ? position : position + 1,
  }),
});

const rows: Row[] = [
  {
    label: '[필수] 개인정보 수집/이용 동의  ',
    document: 'PrivacyConsent',
    isGiven: ({ privacy }) => privacy,
    toggle: (consents) => ({ ...consents, privacy: !consents.privacy }),
  },
  {
    label: '[필수] 서비스 이용약관 동의  ',
    document: 'TermsofService',
    isGiven: ({ terms }) => terms,
    toggle: (consents) => ({ ...consents, terms: !consents.terms }),
  },
  optionalRow(0, { label: '[선택] 푸시 알림 켜기' }),
  optionalRow(1, {
    label: '[선택] 마케팅 목적 개인정보 수집/이용 동의  ',
    document: 'MarketingPrivacy',
    isSmall: true,
  }),
  optionalRow(2, {
    label: '[선택] 마케팅 및 광고 정보 수신 동의  ',
    document: 'MarketingConsent',
    isSmall: true,
  }),
  optionalRow(3, {
    label: '[선택] 오후 9시 이후 마케팅 및 광고 정보 수신 동의',
    isSmall: true,
  }),
];

interface Props {
  consents: FormConsents;
  onChange: (consents: FormConsents) => void;
}

export function ConsentRows({ consents, onChange }: Props) {
  const navigation = useAppNavigation();
  const hasAll = rows.every(({ isGiven }) => isGiven(consents));
  return (
    <View>
      <View style={styles.all}>
        <BasicButton
          borderRadius={8}
          fontSize={16}
          fontWeight="bold"
          height={48}
          onPress={() => {
            Keyboard.dismiss();
            onChange(hasAll ? noConsents : allConsents);
          }}
          red={!hasAll}
          style={{ borderRadius: 8 }}
          text={hasAll ? '전체 동의 취소' : '전체 동의하기'}
        />
      </View>
      {rows.map(({ label, document, isSmall, isGiven, toggle }) => {
        const isChecked = isGiven(consents);
        const handlePress = () => onChange(toggle(consents));
        return (
          <View key={label} style={[styles.row, isSmall && styles.indented]}>
            <Touchable accessibilityRole="none" onPress={handlePress} style={styles.label}>
              <BlackText fontSize={isSmall ? 12 : 14} text={label} />
            </Touchable>
            {document && (
              <Touchable
                accessibilityLabel={`${label.trim()} 자세히 보기`}
                hitSlop={{ top: 14, bottom: 14 }}
                onPress={() => navigation.navigate(document)}
              >
                <TextAtom
                  color={ColorPalette.gray60}
                  fontSize={isSmall ? 10 : 12}
                  style={styles.link}
                  text="(자세히 보기)"
                />
              </Touchable>
            )}
            <Touchable
              accessibilityLabel={label.trim()}
              accessibilityRole="checkbox"
              aria-checked={isChecked}
              onPress={handlePress}
              style={styles.box}
            >
              <SquareCheckbox checked={isChecked} />
            </Touchable>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  all: { alignSelf: 'center', width: '80%', marginTop: 24, marginBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingLeft: 16 },
  indented: { paddingLeft: 32 },
  label: { flexShrink: 1, minHeight: 44, justifyContent: 'center' },
  link: { textDecorationLine: 'underline' },
  box: {
    flexGrow: 1,
    minWidth: 52,
    height: 44,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingRight: 16,
  },
});
