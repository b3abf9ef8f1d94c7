/*
 * Shows a grid of products under a banner with the total that the user could have saved.
 * `useRestList` supplies the products, and both the grid and the banner read the same `pages`, so
 * the total is computed again from the loaded items on each render.
 */
import { StyleSheet, View } from 'react-native';
import { createProductListPageLoader } from '../../catalog/legacy/createProductListPageLoader';
import { ProductGrid } from '../../catalog/legacy/ProductGrid';
import { BackendApis } from '../../net/BackendApis';
import { unwrap } from '../../net/unwrap';
import { RemotePicture } from '../../platform/RemotePicture';
import { won } from '../../text/won';
import { ColorPalette } from '../../ui/ColorPalette';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { useRestList } from '../../ui/lists/useRestList';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';
import { BasicHeader } from '../../ui/screens/BasicHeader';
import { BlackText } from '../../ui/text/BlackText';
import { TextAtom } from '../../ui/text/TextAtom';
import { sumMissedSavings } from './sumMissedSavings';

/**
 * Differs from the component's name. The grid receives it both as the source and as the list type,
 * so changing it affects both.
 */
const screenName = 'CheaperChoiceItemScreen';

export function CheaperChoiceInfiniteScreen() {
  // The loader ignores its page argument and passes the response on unchanged.
  const pages = useRestList({
    queryKey: ['cheaperChoice'],
    load: createProductListPageLoader(() => unwrap(BackendApis.getCheaperChoiceItemData())),
  });
  // Before the first page arrives, `items` is undefined and the sum is taken over an empty list.
  return (
    <View style={styles.screen}>
      <BasicHeader title="타사에서 구매한 제품보다 더 저렴해요!" />
      <ProductGrid
        isFrom={screenName}
        ListHeaderComponent={<MissedSavingsBanner amount={sumMissedSavings(pages.items ?? [])} />}
        onRefresh={pages.refresh}
        pages={pages}
        refreshing={pages.isRefreshing}
        type={screenName}
      />
    </View>
  );
}

/**
 * Keeps a 4:1 shape at the full window width. The picture is requested at twice that size: for a
 * width of 400, the banner is 400 by 100 and the picture 800 by 200. Without a positive amount,
 * only the picture is shown.
 */
function MissedSavingsBanner({ amount }: { amount: number }) {
  const { width } = useZumivoWindowDimensions();
  return (
    <View style={[styles.banner, { width, height: width / 4 }]}>
      <RemotePicture
        style={StyleSheet.absoluteFill}
        uri={resize(pictureUrls.missedSavings, Math.round(width * 2), Math.round(width / 2))}
      />
      {amount > 0 && (
        <>
          <BlackText fontSize={16} fontWeight="bold" text="주미보에서 구매하지 않아" />
          <View style={styles.line}>
            <TextAtom
              color={ColorPalette.priceRed}
              fontSize={22}
              fontWeight="bold"
              text={`${won(amount)} `}
            />
            <BlackText fontSize={16} fontWeight="bold" text="놓쳤어요" />
          </View>
        </>
      )}
    </View>
  );
}

/**
 * `overflow` clips the absolutely positioned picture to the rounded corners.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.white },
  banner: {
    justifyContent: 'center',
    gap: 4,
    marginVertical: 16,
    paddingLeft: 20,
    borderRadius: 8,
    overflow: 'hidden',
  },
  line: { flexDirection: 'row', alignItems: 'flex-end' },
});
