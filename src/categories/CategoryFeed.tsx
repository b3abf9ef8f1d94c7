/*
 * Wraps `CatalogProductList` for a category: it derives the query variables from the category's
 * name, supplies the sign-up offers as custom cards, and owns the `queryKey`. A refresh works by
 * replacing that key. The hook that supplies the offers also holds the state of the sign-up sheet,
 * which is rendered as a child of the list.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentProps, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { CatalogProductList } from '../catalog/CatalogProductList';
import { injectedComponents } from '../navigation/injectedComponents';
import { newId } from '../platform/newId';
import { ColorPalette } from '../ui/ColorPalette';
import { feedVariables } from './feedVariables';
import { useSignupLureDataByIndex } from './useSignupLureDataByIndex';

type ListProps = ComponentProps<typeof CatalogProductList>;

/**
 * Leaves out the list properties that are set here, and declares the category ids again as
 * optional.
 */
interface Props
  extends Omit<
    ListProps,
    | 'children'
    | 'customCatalogItems'
    | 'detailParams'
    | 'largeCategoryId'
    | 'mediumCategoryId'
    | 'queryKey'
    | 'queryVariables'
    | 'onRefresh'
  > {
  categoryName?: string;
  largeCategoryId?: number;
  mediumCategoryId?: number;
  enteringComponent?: string;
  /** The `queryKey` of the first page, if it was preloaded. */
  firstQueryKey?: string;
  paddingTop?: number;
}

/** Products of one category or of all categories. Guests also see sign-up offers. */
export const CategoryFeed = observer(function CategoryFeed({
  categoryName,
  largeCategoryId = -1,
  mediumCategoryId = -1,
  enteringComponent = categoryName,
  firstQueryKey,
  paddingTop = 0,
  ...listProps
}: Props) {
  // `firstQueryKey` counts only on the first render; a later change of it has no effect. After a
  // refresh, a new id takes its place, so the preloaded page isn't used again.
  const [queryKey, setQueryKey] = useState(() => firstQueryKey ?? newId());
  // Stays the same object until the name changes, so other renders don't hand the list new
  // variables.
  const queryVariables = useMemo(() => feedVariables(categoryName), [categoryName]);
  const { isFrom } = queryVariables;
  // `enteringComponent` falls back to the category's name and fills both fields.
  const detailParams = useMemo(
    () => ({ isFrom, enteringComponent, initialComponent: enteringComponent }),
    [isFrom, enteringComponent],
  );
  const {
    data: lures,
    modalVisible,
    setModalVisible,
    bannerModalType,
  } = useSignupLureDataByIndex();
  return (
    <CatalogProductList
      {...listProps}
      contentContainerStyle={{ ...styles.content, paddingTop }}
      customCatalogItems={lures}
      detailParams={detailParams}
      largeCategoryId={largeCategoryId}
      mediumCategoryId={mediumCategoryId}
      onRefresh={() => setQueryKey(newId())}
      queryKey={queryKey}
      queryVariables={queryVariables}
    >
      {modalVisible && (
        <injectedComponents.SignUpNudgeBottomSheet
          setShowModal={setModalVisible}
          type={bannerModalType}
          visible
        />
      )}
    </CatalogProductList>
  );
});

/**
 * `flexGrow` lets the white background fill the list even if there are few products.
 */
const styles = StyleSheet.create({ content: { flexGrow: 1, backgroundColor: ColorPalette.white } });
