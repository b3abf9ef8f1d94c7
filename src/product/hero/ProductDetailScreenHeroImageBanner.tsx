import { StoredPicture } from '../../platform/StoredPicture';
import { resize } from '../../ui/resize';
import { storedPictures } from '../../ui/storedPictures';
import { useZumivoWindowDimensions } from '../../ui/useZumivoWindowDimensions';

interface Props {
  isGrovioItem: boolean;
  enteringComponent?: string;
  /** Brought along by the farming game's page. */
  itemDetailScreenImage?: string | null;
}

interface Banner {
  isMeant: (entry: Props) => boolean;
  picture: (entry: Props) => string | null | undefined;
  /** Height by width. */
  ratio: number;
}

const enteredFrom =
  (...names: string[]) =>
  ({ enteringComponent = '' }: Props) =>
    names.includes(enteringComponent);

/** In their order on the page. */
const banners: Banner[] = [
  {
    isMeant: enteredFrom('ReviewEventItemListScreen'),
    picture: () => storedPictures.reviewEventItem,
    ratio: 230 / 360,
  },
  {
    isMeant: enteredFrom(
      'TimeDealScreen_goldenTimeDeal',
      'Grovio_timeDealBrowsing_goldenTimeDeal',
      'GoldenTimeDealItemComponent',
    ),
    picture: () => storedPictures.goldenTimeItem,
    ratio: 200 / 360,
  },
  {
    isMeant: enteredFrom('Grovio_singleItemDealScreen'),
    picture: ({ itemDetailScreenImage }) => itemDetailScreenImage,
    ratio: 230 / 360,
  },
  {
    isMeant: enteredFrom(
      'TimeDealScreen_lureDeal',
      'Grovio_timeDealBrowsing_lureDeal',
      'LureDealItemComponent',
    ),
    picture: () => storedPictures.lureItem,
    ratio: 230 / 360,
  },
  {
    isMeant: ({ isGrovioItem }) => isGrovioItem,
    picture: () => storedPictures.farmItem,
    ratio: 300 / 360,
  },
  {
    isMeant: enteredFrom('CashbackItemScreen'),
    picture: () => storedPictures.cashBackItem,
    ratio: 230 / 360,
  },
  {
    isMeant: enteredFrom('CheckInDeal'),
    picture: () => storedPictures.checkInItem,
    ratio: 230 / 360,
  },
];

/** Explains the offer that the buyer came from. */
export function ProductDetailScreenHeroImageBanner(props: Props) {
  const { width } = useZumivoWindowDimensions();
  return banners.map(({ isMeant, picture, ratio }) => {
    const address = isMeant(props) && picture(props);
    return (
      address && (
        <StoredPicture
          key={address}
          uri={resize(address)}
          style={{ width, height: width * ratio, borderRadius: 8 }}
        />
      )
    );
  });
}
