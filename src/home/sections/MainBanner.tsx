/*
 * Shows slides in a carousel and opens the product list of a deal on a tap. The REST and GraphQL
 * loaders both pass their data here in one shape, so they share the navigation params.
 */
import { BannerCarousel } from '../../deals/banners/BannerCarousel';
import { useAppNavigation } from '../../navigation/useAppNavigation';
import { resize } from '../../ui/pictures/resize';
import { bannerRatio } from '../homeSections';

interface MainBannerSlide {
  bannerId: string;
  bannerImageUri?: string;
  /**
   * If this is `null` or missing, a default label takes its place.
   */
  title?: string | null;
}

export function MainBanner({ slides: allSlides }: { slides: readonly MainBannerSlide[] }) {
  const navigation = useAppNavigation();
  // An empty URI counts as missing. If no slide is left, the carousel isn't rendered at all.
  const slides = allSlides.filter(({ bannerImageUri }) => bannerImageUri);
  if (!slides.length) return null;
  return (
    <BannerCarousel
      nameOf={({ title }) => title ?? '오늘의 기획전'}
      onPress={({ bannerId, bannerImageUri }) =>
        navigation.navigate('BrandDealProductItemListScreen', {
          adType: 'mainBannerAdData',
          enteringComponent: 'Recommend_main_banner',
          bannerImageUri,
          dealType: 'mainBanner',
          bannerId,
        })
      }
      pictureOf={({ bannerImageUri }, { width, height }) =>
        resize(bannerImageUri, Math.round(width * 2), Math.round(height * 2))
      }
      ratio={bannerRatio}
      slides={slides}
    />
  );
}
