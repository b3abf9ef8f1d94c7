/*
 * Collects a new shipping address in one form that grows as it is filled in. `form` is the single
 * source for the fields; each edit goes through `updateForm`, after which an effect saves the
 * draft and `getStep` decides which fields are shown. The postcode comes from a search in a sheet
 * or from manual input, depending on `entry`. On submit, `saveAddress` validates and stores the
 * address, and the screen closes only if that succeeds.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FormLayout } from '../../auth/FormLayout';
import { useCloseScreen } from '../../navigation/useCloseScreen';
import { UserStore } from '../../stores/UserStore';
import { normalizePhoneNumber } from '../../text/normalizePhoneNumber';
import { FullWidthButton } from '../../ui/buttons/FullWidthButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { ColorPalette } from '../../ui/ColorPalette';
import { useOneAtATime } from '../../ui/hooks/useOneAtATime';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import type { TextInput } from '../../ui/inputs/TextInput';
import { Sheet } from '../../ui/modals/Sheet';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { FullPageLoading } from '../../ui/screens/FullPageLoading';
import { TextAtom } from '../../ui/text/TextAtom';
import { LabeledField } from '../LabeledField';
import { type AddressForm, saveAddress } from './AddressForm';
import { getAddressDraft, saveAddressDraft } from './addressDraft';
import { DeliveryInstructionFields } from './DeliveryInstructionFields';
import { PostcodeSearch } from './PostcodeSearch';
import { TextField } from './TextField';

/**
 * Step 2 adds the detailed address, step 3 the delivery instructions and the submit button. With
 * `postcodeAddress` filled and `detailAddress` empty, the result is 2.
 */
const getStep = ({ postcodeAddress, detailAddress }: AddressForm) =>
  detailAddress ? 3 : postcodeAddress ? 2 : 1;

/** Virtual phone numbers have twelve digits. */
const maxPhoneDigits = 12;

export function AddShippingAddress() {
  const closeScreen = useCloseScreen();
  const { height } = useZumivoWindowDimensions();
  // The getter itself is passed, so the draft is read only for the first render. `form` starts as
  // this same object, and the comparison by identity in the effect below depends on that.
  const [initialForm] = useState(getAddressDraft);
  const [form, setForm] = useState(initialForm);
  const [isSearching, setIsSearching] = useState(false);
  const [isBusy, run] = useOneAtATime();
  const detailField = useRef<TextInput>(null);
  const { entry, recipient, recipientPhoneNumber, postcode, postcodeAddress, detailAddress } = form;

  // Changes the latest form, because autofill may change several fields before the next render.
  const updateForm = (changes: Partial<AddressForm>) =>
    setForm((current) => ({ ...current, ...changes }));
  useEffect(() => {
    // Doesn't save an untouched form, because its prefilled phone number could be outdated later.
    if (form !== initialForm) saveAddressDraft(form);
  }, [form, initialForm]);
  // Keeps fields from disappearing during editing. If the user empties `detailAddress` to retype
  // it, `getStep` falls from 3 to 2, but the maximum stays 3, so the instructions and the button
  // remain.
  const furthestStep = useRef(1);
  // Computed during the render rather than in an effect, so a form that starts with a detailed
  // address shows all fields at once, and a new step appears in the same render as the input that
  // reached it.
  furthestStep.current = Math.max(furthestStep.current, getStep(form));
  const step = furthestStep.current;

  const search = () => {
    // Removes the focus from the current field. Otherwise, the keyboard might not open for the next field after the
    // address search.
    Keyboard.dismiss();
    setIsSearching(true);
  };
  const submit = async () => {
    // `saveAddress` has already shown an alert if it returns false. The screen stays open with the
    // input intact.
    if (!(await saveAddress(form))) return;
    // Comes after the confirmed save, so a failed attempt leaves the draft alone. `submit` doesn't
    // change the form, so it doesn't make the effect above store the form again.
    saveAddressDraft();
    // Isn't awaited: the screen closes without waiting for this upload.
    UserStore.uploadUserDefaultAddressInfo();
    closeScreen();
  };

  // `entry` selects the address input: undefined shows the search button with a link to manual
  // input, 'search' the button with the address found, and 'manual' two text fields in place of
  // the button.
  return (
    <View style={styles.screen}>
      <FormLayout header={<BasicHeader border title="새 배송지 추가하기" />}>
        <View style={styles.fields}>
          <View style={styles.row}>
            <LabeledField label="받는 사람" style={styles.name}>
              <TextField
                accessibilityLabel="받는 사람"
                autoComplete="name"
                maxLength={15}
                onChangeText={(text) => updateForm({ recipient: text })}
                placeholder="홍길동"
                value={recipient}
              />
            </LabeledField>
            <LabeledField label="휴대폰 번호" style={styles.phone}>
              <TextField
                accessibilityLabel="휴대폰 번호"
                autoComplete="tel"
                keyboardType="number-pad"
                onChangeText={(text) =>
                  updateForm({ recipientPhoneNumber: normalizePhoneNumber(text, maxPhoneDigits) })
                }
                placeholder="01012345678"
                value={recipientPhoneNumber}
              />
            </LabeledField>
          </View>
          {entry === 'manual' ? (
            <>
              <LabeledField label="우편 번호">
                <TextField
                  accessibilityLabel="우편 번호"
                  autoComplete="postal-code"
                  keyboardType="number-pad"
                  onChangeText={(text) => updateForm({ postcode: text })}
                  placeholder="우편 번호 다섯 자리 입력"
                  value={postcode}
                />
              </LabeledField>
              <LabeledField label="주소">
                <TextField
                  accessibilityLabel="주소"
                  autoComplete="street-address"
                  onChangeText={(text) => updateForm({ postcodeAddress: text })}
                  placeholder="도로명 주소 입력"
                  value={postcodeAddress}
                />
              </LabeledField>
            </>
          ) : (
            <LabeledField label="우편 번호">
              <Touchable
                onPress={search}
                style={[styles.search, postcode ? styles.found : undefined]}
              >
                <TextAtom
                  color={postcode ? ColorPalette.text : ColorPalette.white}
                  fontSize={16}
                  fontWeight={postcode ? 'normal' : 'bold'}
                  text={postcode ? `${postcode}  ${postcodeAddress}` : '우편 번호 검색하기'}
                />
              </Touchable>
            </LabeledField>
          )}
          {!entry && (
            <Touchable onPress={() => updateForm({ entry: 'manual' })} style={styles.link}>
              <TextAtom
                color={ColorPalette.gray60}
                style={styles.underlined}
                text="우편 번호 검색이 안되나요? 직접 입력하기"
              />
            </Touchable>
          )}
          {step >= 2 && (
            <LabeledField label="상세 주소">
              <TextField
                accessibilityLabel="상세 주소"
                onChangeText={(text) => updateForm({ detailAddress: text })}
                placeholder="상세 주소 입력"
                ref={detailField}
                value={detailAddress}
              />
            </LabeledField>
          )}
          {step >= 3 && <DeliveryInstructionFields form={form} onChange={updateForm} />}
        </View>
        {step >= 3 && (
          <FullWidthButton
            bold
            fontSize={18}
            height={52}
            onPress={() => run(submit)}
            red
            text="배송지 추가하기"
          />
        )}
      </FormLayout>
      <Sheet
        closeOnDrag={false}
        hasOwnScroll
        height={height * 0.9}
        name="우편 번호 검색"
        onClose={() => setIsSearching(false)}
        visible={isSearching}
      >
        {(close) => (
          <PostcodeSearch
            onFound={(foundAddress) => {
              // Sets the postcode and the address together, which brings the form to step 2 at
              // least and so renders the field for the detailed address.
              updateForm({ ...foundAddress, entry: 'search' });
              // Hands over the focus as a callback of closing. The ref is filled only once step 2
              // has rendered the field, hence the optional call.
              close(() => detailField.current?.focus());
            }}
          />
        )}
      </Sheet>
      {isBusy && <FullPageLoading />}
    </View>
  );
}

/**
 * `found` overrides `search` once there is a postcode. The negative margin of `link` cuts the gap
 * of 20 to 8, which ties the link to the field above it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  fields: { gap: 20, paddingHorizontal: 16, paddingVertical: 24 },
  row: { flexDirection: 'row', gap: 12 },
  name: { flex: 2 },
  phone: { flex: 3 },
  search: {
    minHeight: 48,
    justifyContent: 'center',
    alignItems: 'center',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: ColorPalette.red,
  },
  found: { alignItems: 'flex-start', backgroundColor: ColorPalette.gray10 },
  link: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center', marginTop: -12 },
  underlined: { textDecorationLine: 'underline' },
});
