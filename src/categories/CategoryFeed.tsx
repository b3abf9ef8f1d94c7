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
  /** Where the buyer is, for the logs and for the product pages that they open. */
  categoryName?: string;
  largeCategoryId?: number;
  mediumCategoryId?: number;
  /** What the product page is told instead of `categoryName`. */
  enteringComponent?: string;
  /** Of the first run through the catalog, if it was asked for ahead. */
  firstQueryKey?: string;
  /** Above the first section. */
  paddingTop?: number;
}

/**
 * The endless products of a category, or of the whole shop, below the sections of the screen. Guests find offers for
 * new members among them.
 */
export const CategoryFeed = observer(function CategoryFeed({
  categoryName,
  largeCategoryId = -1,
  mediumCategoryId = -1,
  enteringComponent = categoryName,
  firstQueryKey,
  paddingTop = 0,
  ...listProps
}: Props) {
  const [queryKey, setQueryKey] = useState(() => firstQueryKey ?? newId());
  const queryVariables = useMemo(() => feedVariables(categoryName), [categoryName]);
  const { isFrom } = queryVariables;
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

const styles = StyleSheet.create({ content: { flexGrow: 1, backgroundColor: ColorPalette.white } });
