import type { OptionPrice, OptionsInfo } from '../../net/records/Order';

type Maybe<Value> = Value | null | undefined;

interface OptionGroup {
  name?: Maybe<string>;
  options: readonly { _id: string; name?: Maybe<string>; imgUri?: Maybe<string> }[];
}

interface Variant {
  /** Ids of the variant's options, joined by "_". */
  _id: string;
  individualPurchasePrice?: Maybe<number>;
  teamPurchasePrice?: Maybe<number>;
  stock?: Maybe<number>;
  soldOut?: Maybe<boolean>;
  platformSupportPrice?: Maybe<number>;
  optionCode?: Maybe<string>;
  grovioWaterReward?: Maybe<number>;
  grovioFertilizerSetReward?: Maybe<number>;
  priceDifference?: number;
}

const optionPrice = (variant: Variant): OptionPrice => ({
  _id: variant._id,
  individualPurchasePrice: variant.individualPurchasePrice ?? 0,
  teamPurchasePrice: variant.teamPurchasePrice ?? 0,
  stockNumber: variant.stock ?? 0,
  // A variant without a price must not be sold for 0 won.
  sold_out: (variant.soldOut ?? false) || variant.teamPurchasePrice === null,
  hurry_up: false,
  aiPrice: variant.teamPurchasePrice ?? 0,
  optionMetaDataInfoList: null,
  platformSupportPrice: variant.platformSupportPrice ?? null,
  optionCode: variant.optionCode ?? null,
  ...(variant.priceDifference && { priceDifference: variant.priceDifference }),
  ...(variant.grovioWaterReward && { grovioWaterReward: variant.grovioWaterReward }),
  ...(variant.grovioFertilizerSetReward && {
    grovioFertilizerSetReward: variant.grovioFertilizerSetReward,
  }),
});

/** Legacy services expect numeric ids as numbers, not as strings. */
const legacyId = (id: string) => (id.trim() && !Number.isNaN(Number(id)) ? Number(id) : id);

/** Groups the variants by the ids of their options. A product has at most two option groups. */
function variantsByOption(variants: readonly Variant[]) {
  const variantsByOptionId = new Map<string, Variant[]>();
  for (const variant of variants) {
    for (const optionId of new Set(variant._id.split('_').slice(0, 2))) {
      variantsByOptionId.set(optionId, [...(variantsByOptionId.get(optionId) ?? []), variant]);
    }
  }
  return variantsByOptionId;
}

/**
 * Converts options and prices to the format of legacy orders. Use `findOptionPrice` to find the price of a selection.
 */
export function legacyOptionsInfo(
  optionGroups: readonly OptionGroup[],
  variants: readonly Variant[],
): OptionsInfo {
  const variantsByOptionId = variantsByOption(variants);
  const availableOptions = optionGroups.map(({ options }) =>
    options.filter(({ _id }) => variantsByOptionId.has(_id)),
  );
  const listedVariantIds = new Set<string>();
  const rows = availableOptions.flat().map(({ _id: optionId }) =>
    variantsByOptionId
      .get(optionId)!
      .filter(({ _id }) => !listedVariantIds.has(_id) && listedVariantIds.add(_id))
      .map(optionPrice),
  );
  return {
    optionNames: optionGroups.map(({ name }) => name ?? ''),
    totalOptions: availableOptions.map((options) =>
      options.map(({ _id, name, imgUri }) => ({
        _id: legacyId(_id),
        img: imgUri ?? null,
        name: name ?? '',
      })),
    ),
    optionPrices: optionGroups.length === 1 ? rows.flat() : rows.filter((row) => row.length > 0),
  };
}
