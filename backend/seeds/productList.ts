import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { categoryTree } from '../catalogue/categories';
import { assignedDealOf } from '../deals/dealDefinitions';
import { drawPicture, paletteOf } from '../pictures/drawPicture';
import { appendedSeeds, fixtureSeeds, type ProductSeed } from './fixtureSeeds';
import type { Product, Variant } from './Product';
import { createVariants, optionTemplates, roundPrice } from './productOptions';
import { pickRandom, seededRandom } from './seededRandom';
import { sellers, stableId } from './sellerList';

const categoryOf = new Map(
  categoryTree.flatMap((large) =>
    large.mediumCategories.map((medium) => [medium._id, { large, medium }] as const),
  ),
);

const units = { kg: 1000, g: 1, L: 1000, ml: 1 } as Record<string, number>;
const amounts =
  /([\d.]+)\s?(kg|g|L|ml|cm|개|매|장|롤|팩|포|봉|병|캔|정|캡슐|켤레|구|마리|인용|인분|종|자루|권|색|겹|층|단|인치)/g;

/** "500ml 40병" is 20,000 by measure, "30롤" is 30 by number. */
function amountIn(kind: string) {
  const parts = [...kind.matchAll(amounts)];
  return {
    isMeasured: parts.some(([, , unit]) => units[unit!]),
    amount: parts.reduce((all, [, number, unit]) => all * Number(number) * (units[unit!] ?? 1), 1),
    isKnown: parts.length > 0,
  };
}

/** Twice as much does not cost twice as much. */
function priceFactor(kind: string, firstKind: string, roll: () => number) {
  const [here, first] = [amountIn(kind), amountIn(firstKind)];
  return here.isKnown && first.isKnown && here.isMeasured === first.isMeasured
    ? Math.min(5, Math.max(0.5, (here.amount / first.amount) ** 0.8))
    : 0.85 + roll() * 0.4;
}

interface Seed extends ProductSeed {
  name: string;
  offer: string;
}

function readSeeds(): Seed[] {
  const seeds: Seed[] = [];
  let shelf = { mediumCategoryId: 0, offer: '', leads: [] as string[] };
  const lines = readFileSync(join(__dirname, 'products.txt'), 'utf8').split('\n');
  for (const [at, line] of lines.entries()) {
    if (!line.trim() || line.startsWith('#')) continue;
    const group = line.match(/^\[(?<id>\d+) .+\] (?<offer>.+) \| (?<leads>.+)$/)?.groups;
    const good = line.match(/^(?<picture>\S+) (?<price>\d+) (?<name>.+): (?<kinds>.+)$/)?.groups;
    if (group) {
      shelf = {
        mediumCategoryId: Number(group.id),
        offer: group.offer!,
        leads: group.leads!.split(', '),
      };
    } else if (good) {
      const { name, picture } = good as { name: string; picture: string };
      const kinds = good.kinds!.split(', ');
      for (const kind of kinds) {
        const roll = seededRandom(`${name} ${kind}`);
        const lead = roll() < 0.4 ? `[${pickRandom(shelf.leads, roll)}] ` : '';
        const price =
          kind === kinds[0]
            ? Number(good.price)
            : roundPrice(Number(good.price) * priceFactor(kind, kinds[0]!, roll));
        const { mediumCategoryId, offer } = shelf;
        seeds.push({
          name,
          title: `${lead}${name} ${kind}`,
          mediumCategoryId,
          picture,
          price,
          offer,
        });
      }
    } else throw new Error(`products.txt, line ${at + 1}, cannot be read: ${line}`);
  }
  return seeds;
}

const soldOut = (variant: Variant) => ({ ...variant, stock: 0, soldOut: true });

function build({ price, offer: way, isCompared, ...given }: Seed, at: number): Product {
  const category = categoryOf.get(given.mediumCategoryId);
  const choices = optionTemplates[way];
  if (!category || !choices || !drawPicture(given.picture, paletteOf('#888888')))
    throw new Error(
      `"${given.title}": there is no category ${given.mediumCategoryId}, no offer "${way}" or no picture "${given.picture}"`,
    );
  const itemIndex = at + 1;
  const largeCategoryId = category.large._id;
  const smallCategories = category.medium.smallCategories;
  const seed = given.title.replace(/^\[.+?\] /, '');
  const roll = seededRandom(seed);
  const popularity = roll() ** 3;
  const offer = createVariants(choices, seed, itemIndex, price);
  return {
    _id: stableId(seed),
    itemIndex,
    largeCategoryId,
    smallCategoryId: smallCategories[/마스크/.test(seed) ? smallCategories.length - 1 : 0]!._id,
    pictureCount: 2 + Math.floor(roll() * 5),
    sellerId: pickRandom(
      sellers.filter((seller) => seller.largeCategoryId === largeCategoryId),
      roll,
    )._id,
    ...offer,
    ...(given.soldOut && { variants: offer.variants.map(soldOut) }),
    // Whoever has grown a crop gets one for nothing, and pays for what goes beyond.
    ...(given.isGrovioItem && {
      variants: offer.variants.map((variant) => ({
        ...variant,
        teamPurchasePrice: variant.teamPurchasePrice - price,
      })),
    }),
    purchaseLimits: roll() < 0.1 ? 5 : 99,
    teamDealThreshold: 2,
    ageLimited: false,
    soldOut: false,
    isBaroArrive: roll() < 0.1,
    isTodayDeparture: roll() < 0.2,
    isGreenLabel: roll() < 0.1,
    isGrovioItem: false,
    isViralItem: false,
    shippingFee: 0,
    ...((isCompared ?? roll() < 0.25) && {
      skuCatalogId: String(500_000 + itemIndex),
      skuCatalogGroupId: String(700_000 + itemIndex),
    }),
    reviewCount: Math.floor(popularity * 4000) + Math.floor(roll() * 40),
    totalOrderQuantity: 0,
    writtenReviews: [],
    questionCount: Math.floor(popularity * 40),
    description: roll() < 0.8 ? 'text' : 'pictures',
    ...given,
  };
}

/**
 * Everybody who buys does not review. Of what is in a deal there are as many pieces as its gauge says, and a few more.
 * Such products are new in the shop, so that only some of them are nearly sold out.
 */
function withOrders(product: Product): Product {
  const { itemIndex, variants } = product;
  const { pieces } = assignedDealOf(product) ?? {};
  const reviewCount = pieces ? product.reviewCount % 60 : product.reviewCount;
  const totalOrderQuantity = reviewCount * (4 + (itemIndex % 5)) + (itemIndex % 13);
  const counted = { ...product, reviewCount, totalOrderQuantity };
  if (!pieces) return counted;
  const left = Math.max(3, pieces - totalOrderQuantity);
  const stock = Math.ceil(left / variants.filter((variant) => !variant.soldOut).length);
  return {
    ...counted,
    variants: variants.map((each) => (each.soldOut ? each : { ...each, stock })),
  };
}

const specialSeed = (special: ProductSeed): Seed => ({
  name: special.title,
  offer: '수량',
  deal: null,
  isCompared: false,
  isBaroArrive: false,
  isTodayDeparture: false,
  isGreenLabel: false,
  ...special,
});

/** Everything in the shop, as it is at the start. Numbers go by place, so new products are best added within products.txt. */
export const products = [
  ...Object.values<ProductSeed>(fixtureSeeds).map(specialSeed),
  ...readSeeds(),
  ...appendedSeeds.map(specialSeed),
]
  .map(build)
  .map(withOrders);

/** Where its pictures are stored: pictures.ts draws them. */
export const picturesOf = ({ _id, pictureCount }: Product, origin: string) =>
  Array.from(
    { length: pictureCount },
    (_, shot) => `${origin}/pictures/products/${_id}/${shot}.png`,
  );

type SpecialName = keyof typeof fixtureSeeds;
export const fixtureProducts = Object.fromEntries(
  Object.keys(fixtureSeeds).map((name, at) => [name, products[at]]),
) as Record<SpecialName, Product>;
