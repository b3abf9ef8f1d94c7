/*
 * Collects gender, top size and four measurements, saves them on the server and then replaces
 * itself with the review form. All entries live in one `sizes` object, which the choice buttons
 * and number fields change through `changeSizes`. Submitting first looks for missing entries, then
 * sends the request, and only a response with status 200 updates the stored user data.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormLayout } from '../../auth/FormLayout';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { useRouteParams } from '../../navigation/useRouteParams';
import { BackendApis } from '../../net/BackendApis';
import { alert } from '../../platform/dialogs';
import { UserStore } from '../../stores/UserStore';
import { BasicButton } from '../../ui/buttons/BasicButton';
import { type Choice, ChoiceButton } from '../../ui/buttons/ChoiceButton';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { BodySizeField, type BodySizeName } from './BodySizeField';

/**
 * Women's tops are numbers and men's tops are letters, so they have separate fields. Pressing a
 * top size sets one field and clears the other.
 */
interface BodySizes extends Partial<Record<BodySizeName, number>> {
  fashionGender?: string;
  top?: number;
  maleTop?: string;
}

/**
 * Each inner array is one row of buttons.
 */
const womensTops = [
  [44, 55, 66],
  [77, 88, 99],
];
const mensTops = [
  ['S', 'M', 'L'],
  ['XL', 'XXL', 'XXXL'],
];
/**
 * Sizes without an entry here are shown as they are. The number 99 works as a key because property
 * names are strings.
 */
const sizeLabels: Record<string, string> = { 99: '99 이상', XXXL: 'XXXL+' };

/**
 * Checked in this order, and only the first missing entry is reported. The top size isn't part of
 * the check.
 */
const requiredSizes: [name: BodySizeName | 'fashionGender', message: string][] = [
  ['fashionGender', '성별을 선택해주세요.'],
  ['waist', '하의 사이즈를 선택해주세요.'],
  ['height', '키를 입력해 주세요.'],
  ['weight', '몸무게를 입력해 주세요.'],
  ['footSize', '신발 사이즈를 입력해 주세요.'],
];

/** Form for the user's body sizes. Opens the review form afterwards. */
export function BodySizeInputScreen() {
  // isFromReviewModal matters only to this screen, so it is split off before the other params are
  // passed on.
  const { isFromReviewModal, ...review } = useRouteParams('BodySizeInputScreen');
  const navigation = useAppNavigation();
  const [isSaving, run] = useOneAtATime();
  // An empty gender becomes undefined, so neither gender is selected and submitting asks for one.
  const [sizes, setSizes] = useState<BodySizes>({
    fashionGender: UserStore.userInfo.gender || undefined,
    top: 44,
  });
  // Merging into the latest state keeps two quick changes from overwriting each other. A key set
  // to undefined still replaces the old value, which is how a size gets cleared.
  const changeSizes = (changes: BodySizes) => setSizes((current) => ({ ...current, ...changes }));

  const onPressSubmitBodySize = () =>
    run(async () => {
      // A size of 0 counts as missing too. With gender and waist set but no height, `find` returns
      // the height entry and its message is shown. If nothing is missing, the empty array leaves
      // missingMessage undefined.
      const [, missingMessage] = requiredSizes.find(([name]) => !sizes[name]) ?? [];
      if (missingMessage) return alert('', missingMessage);
      const response = await BackendApis.updateBodySizeInfo(sizes);
      // A missing response ends here as well. The entries stay in the form, so the user can submit
      // again.
      if (response?.status !== 200)
        return alert('', '일시적인 오류가 발생했어요.\n잠시 후 다시 시도해 주세요.');
      // The saved sizes are recorded before the focus check, because the server has them even if
      // the user has left.
      UserStore.addPermanentMarks({ didWriteBodySizeInfo: new Date() });
      UserStore.changeUserInfo({ bodySizeInfo: sizes });
      if (isFromReviewModal) UserStore.setCloseEvaluationModal(true);
      // The user may have left the form during the request.
      if (!navigation.isFocused()) return;
      // Replacing this screen means that going back from the review form doesn't return here.
      navigation.replace('WriteReviewScreen', review);
    });

  // Until 'female' is chosen, the men's tops are shown.
  return (
    <FormLayout
      footer={
        <View style={styles.submit}>
          <BasicButton
            borderRadius={12}
            disabled={isSaving}
            fontSize={18}
            fontWeight="bold"
            height={50}
            onPress={onPressSubmitBodySize}
            red
            text="사이즈 입력하고 리뷰 쓰기"
          />
        </View>
      }
      header={<BasicHeader border isFromReviewModal title="사이즈 정보 입력하기" />}
    >
      <View style={styles.form}>
        <View style={styles.intro}>
          <TextAtom
            color={ColorPalette.gray60}
            lineHeight={20}
            text="패션 제품 리뷰 작성시 사이즈 정보가 함께 작성돼요"
          />
          <TextAtom
            color={ColorPalette.gray60}
            fontWeight="bold"
            lineHeight={20}
            text="리뷰는 익명으로 작성하실 수 있어요"
          />
        </View>
        <BlackText fontSize={15} fontWeight="bold" text="성별" />
        <View accessibilityLabel="성별" accessibilityRole="radiogroup" style={styles.row}>
          <SizeChoice
            isSelected={sizes.fashionGender === 'male'}
            onPress={() => changeSizes({ fashionGender: 'male' })}
            text="남성"
          />
          <SizeChoice
            isSelected={sizes.fashionGender === 'female'}
            onPress={() => changeSizes({ fashionGender: 'female' })}
            text="여성"
          />
        </View>
        <BlackText fontSize={15} fontWeight="bold" text="상의 사이즈" />
        <View accessibilityLabel="상의 사이즈" accessibilityRole="radiogroup" style={styles.tops}>
          {sizes.fashionGender === 'female'
            ? womensTops.map((row) => (
                <View key={row[0]} style={styles.row}>
                  {row.map((top) => (
                    <SizeChoice
                      isSelected={sizes.top === top}
                      key={top}
                      onPress={() => changeSizes({ top, maleTop: undefined })}
                      text={sizeLabels[top] ?? String(top)}
                    />
                  ))}
                </View>
              ))
            : mensTops.map((row) => (
                <View key={row[0]} style={styles.row}>
                  {row.map((maleTop) => (
                    <SizeChoice
                      isSelected={sizes.maleTop === maleTop}
                      key={maleTop}
                      onPress={() => changeSizes({ maleTop, top: undefined })}
                      text={sizeLabels[maleTop] ?? maleTop}
                    />
                  ))}
                </View>
              ))}
        </View>
        {(['waist', 'height', 'weight', 'footSize'] as const).map((name) => (
          <BodySizeField
            key={name}
            name={name}
            onChange={(value) => changeSizes({ [name]: value })}
            value={sizes[name]}
          />
        ))}
      </View>
    </FormLayout>
  );
}

/**
 * `choice` is spread first, so the fixed look and the radio role win over props of the same name.
 */
const SizeChoice = (choice: Choice) => (
  <ChoiceButton
    {...choice}
    selectedColor={ColorPalette.white}
    selectedStyle={styles.chosen}
    color={ColorPalette.gray70}
    fontSize={15}
    role="radio"
    style={styles.choice}
  />
);

const styles = StyleSheet.create({
  form: { gap: 12, padding: 16 },
  intro: { marginBottom: 8 },
  row: { flexDirection: 'row', gap: 8 },
  tops: { gap: 12 },
  choice: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: ColorPalette.gray10,
  },
  chosen: { backgroundColor: ColorPalette.red },
  submit: { padding: 16 },
});
