/*
 * Renders the bar with the back button, the search box and the search or cart button. The text
 * exists twice, in the native field and in `visit.query`: typing flows from the field to the visit
 * through `visit.type`, and nothing flows back while the field stays mounted. Handlers that empty
 * the text therefore act on both the field and the visit. When the visit has to put a text into
 * the field, `fillCount` changes and a new field mounts with that text.
 */
import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchGlassIcon } from '../categories/SearchGlassIcon';
import { useAppNavigation } from '../navigation/useAppNavigation';
import { CartButton } from '../ui/buttons/CartButton';
import { Touchable } from '../ui/buttons/Touchable';
import { ColorPalette } from '../ui/ColorPalette';
import { TextInput } from '../ui/inputs/TextInput';
import { ImageManager } from '../ui/pictures/ImageManager';
import { goBackOnce } from '../ui/screens/goBackOnce';
import type { SearchPressHandler } from './QueryType';
import type { SearchVariant } from './SearchVariant';
import type { SearchVisit } from './SearchVisit';

interface Props {
  visit: SearchVisit;
  /**
   * `hasCart` decides the layout: with it, the search button sits inside the box and the cart
   * takes the place on the right. Without it, the search button is on the right.
   */
  variant: SearchVariant;
  onPressSearch: SearchPressHandler;
}

export const SearchHeader = observer(function SearchHeader({
  visit,
  variant,
  onPressSearch,
}: Props) {
  const navigation = useAppNavigation();
  // When `fillCount` changes, React points this ref to the newly mounted field, so the handlers
  // must read `field.current` at the time of the tap.
  const field = useRef<TextInput>(null);
  const { query, isSearching, fillCount } = visit;

  // Focuses the search box when it is empty and no search is running.
  useEffect(() => {
    if (query || isSearching) return;
    // The cleanup cancels the focus if a query or a search starts within these 100 ms, or if the
    // screen closes. Otherwise the keyboard could open over the results.
    const timer = setTimeout(() => field.current?.focus(), 100);
    return () => clearTimeout(timer);
  }, [query, isSearching]);

  const goBack = () => {
    // `visit.goBack()` returns true when it has handled the step within the search. The
    // uncontrolled field then has to be emptied by hand. Only when it returns false does the
    // screen itself close.
    if (visit.goBack()) field.current?.clear();
    else goBackOnce(navigation.goBack);
  };
  const clear = () => {
    field.current?.clear();
    // The button is merely transparent when there is no query, so a tap can still land on it. The
    // effect above won't run then, because `query` doesn't change, so the focus is set here.
    if (!query) field.current?.focus();
    visit.clear();
  };
  // Reads `visit.query` at the time of the tap and not the `query` of the last render, so the
  // search uses the newest text.
  const search = () => onPressSearch(visit.query, 'typing');
  // Opacity keeps the button's width in the row, so the field doesn't change its width with the
  // first letter typed.
  const hidden = !query && styles.hidden;

  return (
    <View style={styles.header}>
      <Touchable accessibilityLabel="뒤로 가기" onPress={goBack} style={styles.button}>
        <ImageManager size={24} source="Back" />
      </Touchable>
      <View style={styles.box}>
        <SearchField key={fillCount} onSearch={search} ref={field} visit={visit} />
        <Touchable
          accessibilityLabel="검색어 지우기"
          onPress={clear}
          style={[styles.inBox, hidden]}
        >
          {variant.clearIcon}
        </Touchable>
        {variant.hasCart && (
          <>
            {query !== '' && <View style={styles.divider} />}
            <Touchable accessibilityLabel="검색" onPress={search} style={[styles.inBox, hidden]}>
              <SearchGlassIcon height={20} width={20} />
            </Touchable>
          </>
        )}
      </View>
      {variant.hasCart ? (
        <CartButton style={styles.button} />
      ) : (
        <Touchable accessibilityLabel="검색" onPress={search} style={styles.button}>
          <ImageManager size={28} source="Search" />
        </Touchable>
      )}
    </View>
  );
});

interface FieldProps {
  visit: SearchVisit;
  onSearch: () => void;
  ref: Ref<TextInput>;
}

/**
 * An uncontrolled text field, because a controlled field would break Korean input. To fill in a text, the parent
 * changes `key`.
 */
function SearchField({ visit, onSearch, ref }: FieldProps) {
  // Keeps the text from the time of mounting. `visit.query` changes with typing, and passing it on
  // would change `defaultValue` under a field that is in use.
  const [initialText] = useState(visit.query);
  return (
    <TextInput
      accessibilityLabel="검색어"
      autoCapitalize="none"
      autoCorrect={false}
      defaultValue={initialText}
      onChangeText={visit.type}
      onFocus={visit.focus}
      onSubmitEditing={onSearch}
      placeholder="상품을 검색해보세요"
      ref={ref}
      returnKeyType="search"
      style={styles.field}
    />
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', height: 56, paddingHorizontal: 4 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  box: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    borderRadius: 12,
    backgroundColor: ColorPalette.gray10,
  },
  field: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    paddingVertical: 0,
    paddingLeft: 12,
    fontSize: 15,
    color: ColorPalette.text,
    // Hides the browser's focus outline.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  inBox: { width: 40, height: 44, alignItems: 'center', justifyContent: 'center' },
  divider: { width: 1, height: 16, backgroundColor: ColorPalette.gray30 },
  hidden: { opacity: 0 },
});
