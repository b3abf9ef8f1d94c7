/*
 * Builds the whole product list once, when the module is loaded. Hand-written fixture seeds, the
 * lines of products.txt and the appended seeds are brought into one `Seed` shape, then
 * `buildProduct` expands each seed and `addOrderCounts` derives sales figures and deal stock. The
 * random values come from generators seeded with product text, so the same input gives the same
 * products on each start. Position in the list matters too: it becomes `itemIndex`, from which
 * option ids and order counts are calculated.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { categoryTree } from '../catalog/categories';
import { assignedDealOf } from '../deals/dealDefinitions';
import { drawPicture, paletteOf } from '../pictures/drawPicture';
import { appendedProductSeeds, fixtureSeeds, type ProductSeed } from './fixtureSeeds';
import type { Product, Variant } from './Product';
import { createVariants, optionTemplates, roundPrice } from './productOptions';
import { pickRandom, seededRandom } from './seededRandom';
import { sellers } from './sellerList';
import { stableId } from './stableId';

/**
 * Keyed by medium category id, so these ids must be unique across all large categories: a repeated
 * id would replace the earlier entry.
 */
const categoryOf = new Map(
  categoryTree.flatMap((large) =>
    large.mediumCategories.map((medium) => [medium._id, { large, medium }] as const),
  ),
);

/**
 * Only these units make an amount "measured". Other units count as plain pieces with a factor of
 * 1. Grams and millilitres share the base 1, so 1kg and 1L both become 1000.
 */
const units = { kg: 1000, g: 1, L: 1000, ml: 1 } as Record<string, number>;
/**
 * `matchAll` throws without the `g` flag. A number followed by a unit that isn't listed here is
 * ignored.
 */
const amounts =
  /([\d.]+)\s?(kg|g|L|ml|cm|개|매|장|롤|팩|포|봉|병|캔|정|캡슐|켤레|구|마리|인용|인분|종|자루|권|색|겹|층|단|인치)/g;

/** Returns the total amount: "500ml 40병" is 20,000 ml, "30롤" is 30 pieces. */
function amountIn(kind: string) {
  // The parts are multiplied, not added: "1.5kg 2팩" gives 1.5 × 1000 × 2 = 3000. Without a match
  // the product is 1, which is why `isKnown` has to be checked before the amount is used.
  const parts = [...kind.matchAll(amounts)];
  return {
    isMeasured: parts.some(([, , unit]) => units[unit!]),
    amount: parts.reduce((all, [, number, unit]) => all * Number(number) * (units[unit!] ?? 1), 1),
    isKnown: parts.length > 0,
  };
}

/** Returns the price of `kind` relative to `firstKind`. Larger packages cost less per unit. */
function priceFactor(kind: string, firstKind: string, random: () => number) {
  const [current, first] = [amountIn(kind), amountIn(firstKind)];
  // Amounts are compared only if both are measured or both are counted. Twice the amount costs 2
  // ** 0.8 ≈ 1.74 times as much, and ten times the amount would give 6.3 but is capped at 5.
  // Otherwise the factor is random, from 0.85 to just under 1.25.
  return current.isKnown && first.isKnown && current.isMeasured === first.isMeasured
    ? Math.min(5, Math.max(0.5, (current.amount / first.amount) ** 0.8))
    : 0.85 + random() * 0.4;
}

interface Seed extends ProductSeed {
  /**
   * The product without title prefix and kind. Seeds that pass through `completeSeed` use their
   * full title unless they set a name.
   */
  name: string;
  /**
   * A key of `optionTemplates`. `buildProduct` throws if it is unknown.
   */
  offer: string;
}

/**
 * Reads the file from top to bottom. A heading sets the category, offer and leads for the product
 * lines below it, until the next heading, so moving a line can change its category. Each product
 * line yields one seed per kind.
 */
function readSeeds(): Seed[] {
  const seeds: Seed[] = [];
  let section = { mediumCategoryId: 0, offer: '', leads: [] as string[] };
  const lines = readFileSync(join(__dirname, 'products.txt'), 'utf8').split('\n');
  for (const [index, line] of lines.entries()) {
    if (!line.trim() || line.startsWith('#')) continue;
    // A heading looks like `[id text] offer | lead, lead`. Only the number in the brackets is
    // used; the text after it is for readers of the file.
    const group = line.match(/^\[(?<id>\d+) .+\] (?<offer>.+) \| (?<leads>.+)$/)?.groups;
    // A product line looks like `picture price name: kind, kind`. The name may contain ": ",
    // because the match is greedy and splits at the last one.
    const productLine = line.match(
      /^(?<picture>\S+) (?<price>\d+) (?<name>.+): (?<kinds>.+)$/,
    )?.groups;
    if (group) {
      section = {
        mediumCategoryId: Number(group.id),
        offer: group.offer!,
        leads: group.leads!.split(', '),
      };
    } else if (productLine) {
      const { name, picture } = productLine as { name: string; picture: string };
      const kinds = productLine.kinds!.split(', ');
      for (const kind of kinds) {
        const random = seededRandom(`${name} ${kind}`);
        const titlePrefix = random() < 0.4 ? `[${pickRandom(section.leads, random)}] ` : '';
        // The price in the file belongs to the first kind and is used unrounded. Other kinds are
        // scaled from it: with 10000 for 1kg, 2kg comes to about 17411 and is rounded to 16900.
        const price =
          kind === kinds[0]
            ? Number(productLine.price)
            : roundPrice(Number(productLine.price) * priceFactor(kind, kinds[0]!, random));
        const { mediumCategoryId, offer } = section;
        seeds.push({
          name,
          title: `${titlePrefix}${name} ${kind}`,
          mediumCategoryId,
          picture,
          price,
          offer,
        });
      }
    } else throw new Error(`products.txt, line ${index + 1}, cannot be read: ${line}`);
  }
  return seeds;
}

/**
 * Sets stock and flag together, because `addOrderCounts` looks only at the flag when it
 * distributes deal stock.
 */
const soldOut = (variant: Variant) => ({ ...variant, stock: 0, soldOut: true });

function buildProduct(
  { price, offer: templateName, isCompared, ...fields }: Seed,
  index: number,
): Product {
  const category = categoryOf.get(fields.mediumCategoryId);
  const optionTemplate = optionTemplates[templateName];
  // The picture is drawn only to check that its name is known, so the colour is arbitrary. A bad
  // seed therefore stops the import with the title in the message, not later when the picture is
  // requested.
  if (!category || !optionTemplate || !drawPicture(fields.picture, paletteOf('#888888')))
    throw new Error(
      `"${fields.title}": there is no category ${fields.mediumCategoryId}, no offer "${templateName}" or no picture "${fields.picture}"`,
    );
  // Starts at 1. `createVariants` multiplies it by 100 for option ids, so product 7 gets ids from
  // 700.
  const itemIndex = index + 1;
  const largeCategoryId = category.large._id;
  const smallCategories = category.medium.smallCategories;
  // Removes a leading "[…] ", so that id, options and random values stay the same when only the
  // prefix changes. Two titles that differ only in their prefix would get the same `_id`.
  const seed = fields.title.replace(/^\[.+?\] /, '');
  // The values below consume this generator in the order in which they are written. Adding,
  // removing or moving a `random()` call changes the later values of existing products. A seed
  // that sets `isCompared` also skips one draw.
  const random = seededRandom(seed);
  // Cubing makes most products unpopular: a draw of 0.5 becomes 0.125, which gives 500 to 539
  // reviews and 5 questions.
  const popularity = random() ** 3;
  const offer = createVariants(optionTemplate, seed, itemIndex, price);
  // Order matters in this object: later spreads replace earlier keys, and `fields` comes last so
  // that values set in the seed win over generated ones.
  return {
    _id: stableId(seed),
    itemIndex,
    largeCategoryId,
    smallCategoryId: smallCategories[/마스크/.test(seed) ? smallCategories.length - 1 : 0]!._id,
    pictureCount: 2 + Math.floor(random() * 5),
    sellerId: pickRandom(
      sellers.filter((seller) => seller.largeCategoryId === largeCategoryId),
      random,
    )._id,
    ...offer,
    ...(fields.soldOut && { variants: offer.variants.map(soldOut) }),
    // Lowers the team prices of a product from the farming game, so that its first option is free.
    ...(fields.isGrovioItem && {
      variants: offer.variants.map((variant) => ({
        ...variant,
        teamPurchasePrice: variant.teamPurchasePrice - price,
      })),
    }),
    purchaseLimits: random() < 0.1 ? 5 : 99,
    teamDealThreshold: 2,
    ageLimited: false,
    soldOut: false,
    isBaroArrive: random() < 0.1,
    isTodayDeparture: random() < 0.2,
    isGreenLabel: random() < 0.1,
    isGrovioItem: false,
    isViralItem: false,
    shippingFee: 0,
    ...((isCompared ?? random() < 0.25) && {
      skuCatalogId: String(500_000 + itemIndex),
      skuCatalogGroupId: String(700_000 + itemIndex),
    }),
    reviewCount: Math.floor(popularity * 4000) + Math.floor(random() * 40),
    totalOrderQuantity: 0,
    writtenReviews: [],
    questionCount: Math.floor(popularity * 40),
    description: random() < 0.8 ? 'text' : 'pictures',
    ...fields,
  };
}

/** Adds the number of purchases, which is lower for products with limited stock. */
function addOrderCounts(product: Product): Product {
  const { itemIndex, variants } = product;
  const { dealStock } = assignedDealOf(product) ?? {};
  // Keeps the review count of products with deal stock below 60, so that the order count derived
  // from it stays small as well.
  const reviewCount = dealStock ? product.reviewCount % 60 : product.reviewCount;
  const totalOrderQuantity = reviewCount * (4 + (itemIndex % 5)) + (itemIndex % 13);
  const withCounts = { ...product, reviewCount, totalOrderQuantity };
  if (!dealStock) return withCounts;
  // With a deal stock of 500, 130 reviews and `itemIndex` 7, reviews drop to 10, orders are 10 × 6
  // + 7 = 67 and 433 items remain. Three available variants then get 145 each, rounded up.
  const remainingStock = Math.max(3, dealStock - totalOrderQuantity);
  // If all variants are sold out, this divides by zero, but the result goes unused because
  // sold-out variants are returned unchanged.
  const stock = Math.ceil(remainingStock / variants.filter((variant) => !variant.soldOut).length);
  return {
    ...withCounts,
    variants: variants.map((each) => (each.soldOut ? each : { ...each, stock })),
  };
}

/**
 * The explicit `false` values prevent random flags on hand-written products. `partialSeed` is
 * spread last, so a seed can still override each default.
 */
const completeSeed = (partialSeed: ProductSeed): Seed => ({
  name: partialSeed.title,
  offer: '수량',
  deal: null,
  isCompared: false,
  isBaroArrive: false,
  isTodayDeparture: false,
  isGreenLabel: false,
  ...partialSeed,
});

/** `itemIndex` is the position in this list, so add new products at the end. */
export const products = [
  ...Object.values<ProductSeed>(fixtureSeeds).map(completeSeed),
  ...readSeeds(),
  ...appendedProductSeeds.map(completeSeed),
]
  .map(buildProduct)
  .map(addOrderCounts);

export const pictureUrlsOf = ({ _id, pictureCount }: Product, origin: string) =>
  Array.from(
    { length: pictureCount },
    (_, photoNumber) => `${origin}/pictures/products/${_id}/${photoNumber}.png`,
  );

type FixtureName = keyof typeof fixtureSeeds;
/**
 * Relies on the fixtures being first in `products`, in the key order of `fixtureSeeds`. Putting
 * other products before them would attach the names to the wrong products.
 */
export const fixtureProducts = Object.fromEntries(
  Object.keys(fixtureSeeds).map((name, index) => [name, products[index]]),
) as Record<FixtureName, Product>;
