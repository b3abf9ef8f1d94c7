/*
 * Shows promotional pictures at the top of a product page, chosen by the screen that the user came
 * from or by the product being a Grovio item. Each entry of a table pairs a condition with a
 * picture and its proportions, and the component renders the entries whose condition holds and
 * whose picture has a URL.
 */
import { RemotePicture } from '../../platform/RemotePicture';
import { useZumivoWindowDimensions } from '../../ui/hooks/useZumivoWindowDimensions';
import { pictureUrls } from '../../ui/pictures/pictureUrls';
import { resize } from '../../ui/pictures/resize';

interface Props {
  isGrovioItem: boolean;
  enteringComponent?: string;
  /** URL of an image from the farming game. */
  itemDetailScreenImage?: string | null;
}

/**
 * `picture` is asked only after `isShownFor` has returned true, and may still return nothing, in
 * which case the banner is left out.
 */
interface Banner {
  isShownFor: (entry: Props) => boolean;
  picture: (entry: Props) => string | null | undefined;
  /** `itemDetailScreenImage` has no alt text, because the app doesn't know what this image shows. */
  altText?: string;
  /** Height divided by width. */
  ratio: number;
}

/**
 * Builds a condition from exact, case-sensitive names. Without an `enteringComponent`, none of the
 * names in the table match.
 */
const enteredFrom =
  (...names: string[]) =>
  ({ enteringComponent = '' }: Props) =>
    names.includes(enteringComponent);

/**
 * The conditions don't exclude each other, and the order here is the order on the screen. A Grovio
 * item opened from `CheckInDeal` gets the farm banner and then the check-in banner.
 */
const banners: Banner[] = [
  {
    isShownFor: enteredFrom('ReviewEventItemListScreen'),
    picture: () => pictureUrls.reviewEventItem,
    altText: '사진과 함께 남기면 후기 이벤트 상품',
    ratio: 230 / 360,
  },
  {
    isShownFor: enteredFrom(
      'TimeDealScreen_goldenTimeDeal',
      'Grovio_timeDealBrowsing_goldenTimeDeal',
      'GoldenTimeDealItemComponent',
    ),
    picture: () => pictureUrls.goldenTimeItem,
    altText: '지금 이 시간에만 골든타임 특가',
    ratio: 200 / 360,
  },
  {
    isShownFor: enteredFrom('Grovio_singleItemDealScreen'),
    // The one picture that comes from the caller instead of `pictureUrls`, so it can be null.
    picture: ({ itemDetailScreenImage }) => itemDetailScreenImage,
    ratio: 230 / 360,
  },
  {
    isShownFor: enteredFrom(
      'TimeDealScreen_lureDeal',
      'Grovio_timeDealBrowsing_lureDeal',
      'LureDealItemComponent',
    ),
    picture: () => pictureUrls.lureItem,
    altText: '놓치기 아까운 깜짝 특가',
    ratio: 230 / 360,
  },
  {
    isShownFor: ({ isGrovioItem }) => isGrovioItem,
    picture: () => pictureUrls.farmItem,
    altText: '정성껏 키운 농작물 집으로 보내드려요',
    ratio: 300 / 360,
  },
  {
    isShownFor: enteredFrom('CashbackItemScreen'),
    picture: () => pictureUrls.cashBackItem,
    altText: '구매하면 돌려받는 뮤렌 캐시백',
    ratio: 230 / 360,
  },
  {
    isShownFor: enteredFrom('CheckInDeal'),
    picture: () => pictureUrls.checkInItem,
    altText: '출석한 분께만 출석체크 특가',
    ratio: 230 / 360,
  },
];

/** Banners for products that the user opened from a special offer, and for harvests of the farming game. */
export function ProductDetailScreenHeroImageBanner(props: Props) {
  const { width } = useZumivoWindowDimensions();
  // The height follows from the window width: at 360, the farm banner is 300 high and the golden
  // time banner 200. The URL is also the React key, so two banners shown together need different
  // pictures.
  return banners.map(({ isShownFor, picture, altText, ratio }) => {
    const imageUrl = isShownFor(props) && picture(props);
    return (
      imageUrl && (
        <RemotePicture
          alt={altText}
          key={imageUrl}
          uri={resize(imageUrl)}
          style={{ width, height: width * ratio, borderRadius: 8 }}
        />
      )
    );
  });
}
