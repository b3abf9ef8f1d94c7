/*
 * Runs the catalog, search, wish list, coupon, review, picture and rule endpoints of a test
 * backend and checks their answers. Requests go through `call`, which sends the current `token`;
 * `queryGraphql` builds on it and fails the test as soon as an answer contains errors. The token
 * is shared state: a pre-login replaces it before each test, and `signUp` replaces it in the
 * middle of a test to continue as a member. Several tests rely on the order of their steps,
 * because each step changes the stock, history or coupons that the next one reads.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import {
  buildSchema,
  type GraphQLNamedType,
  getNamedType,
  isAbstractType,
  isLeafType,
  isNonNullType,
  isObjectType,
} from 'graphql';
import { fixtureProducts, products } from '../seeds/productList';
import { testBackend } from '../startTestBackend';
import { categoryTree } from './categories';

const schema = buildSchema(readFileSync(join(__dirname, '../../schema.graphql'), 'utf8'));

/** Omits fields with required arguments. */
function selectAllFields(type: GraphQLNamedType, depth: number): string {
  // An interface or union has no single list of fields to select, so each possible type gets its
  // own fragment. The depth stays the same here, since a fragment adds no level to the answer.
  if (isAbstractType(type)) {
    const fragments = schema
      .getPossibleTypes(type)
      .map((possibleType) => `... on ${possibleType} ${selectAllFields(possibleType, depth)}`);
    return `{ __typename ${fragments.join(' ')} }`;
  }
  const fields = isObjectType(type) ? Object.values(type.getFields()) : [];
  const selections = fields.flatMap((field) => {
    const fieldType = getNamedType(field.type);
    // An argument counts as required if its type is non-null, even if the schema gives it a
    // default value.
    if (field.args.some((arg) => isNonNullType(arg.type))) return [];
    if (isLeafType(fieldType)) return [field.name];
    // Types can refer to each other in circles, so the depth is what ends the recursion. At depth
    // 0, only leaf fields remain, and `__typename` keeps the braces from being empty.
    return depth ? [`${field.name} ${selectAllFields(fieldType, depth - 1)}`] : [];
  });
  return `{ __typename ${selections.join(' ')} }`;
}

const backend = testBackend();
let token = '';

/**
 * Reads `token` at the time of the call, so the same helper acts for another user after `signUp`.
 */
const call = (method: string, path: string, body?: unknown) =>
  backend.call(method, path, body, token);

async function queryGraphql(query: string, variables: object = {}) {
  const { data, errors } = await call('POST', '/bff/graphql', { query, variables });
  // A GraphQL error doesn't have to show in the data, so it's checked here for every query. Tests
  // that expect errors have to use `call` directly.
  expect(errors).toBeUndefined();
  return data;
}

beforeEach(async () => {
  ({ token } = (await call('POST', '/backend/users/pre-login', {})).data);
});

async function signUp() {
  const { data } = await call('POST', '/__local/act', { do: 'user' });
  token = data.token;
}

// `catalog` puts 45 regular products before the edge cases. The count here is broader, as it
// includes products with an age limit or a long title.
test('every large category has more than 45 products', () => {
  for (const { _id } of categoryTree)
    expect(products.filter((each) => each.largeCategoryId === _id).length).toBeGreaterThan(45);
});

test('all product ids are unique', () => {
  expect(new Set(products.map(({ _id }) => _id)).size).toBe(products.length);
});

test('GraphQL returns each fixture product without errors', async () => {
  // Depth 3 selects the fields of the product itself and up to three levels of nested objects
  // below it.
  const all = selectAllFields(schema.getType('Product')!, 3);
  for (const [name, { _id, title }] of Object.entries(fixtureProducts)) {
    const { product } = await queryGraphql(`query ($id: String!) { product(_id: $id) ${all} }`, {
      id: _id,
    });
    // The name is part of the comparison only so that a failure shows which fixture it concerns.
    expect([name, product]).toMatchObject([name, { title }]);
  }
});

test('a product is sold out once all its variants are sold out', async () => {
  const { _id, variants } = fixtureProducts.paidShipping;
  // Returns two flags: whether the whole product is sold out, and whether its first variant is.
  const soldOut = async () => {
    const { data } = await call('GET', `/backend/items/sold-out?itemId=${_id}`);
    return [data.soldOut, data.optionsInfo.optionPrices[0].sold_out];
  };
  // `left: 0` empties the stock. Without a `variantId` in `order`, the simulation does this for
  // all variants.
  const sell = (order: object) =>
    call('POST', '/__local/act', { do: 'stock', itemId: _id, left: 0, ...order });
  await sell({ variantId: variants[0]!._id });
  expect(await soldOut()).toEqual([false, true]);
  await sell({});
  expect(await soldOut()).toEqual([true, true]);
  // The reset has to bring back the stock of both the variant and the product, so the last check
  // also covers the reset itself.
  await call('POST', '/__local/reset');
  expect(await soldOut()).toEqual([false, false]);
});

test('a product list can be read page by page to its end', async () => {
  const cards =
    '{ edges { node { __typename id product { _id } } } pageInfo { endCursor hasNextPage } }';
  const first = (queryKey: string) =>
    queryGraphql(
      `query ($queryKey: String!) {
        legacyCatalog(c1: -1, c2: -1, queryKey: $queryKey) { id cards(first: 20) ${cards} }
      }`,
      { queryKey },
    ).then(({ legacyCatalog }) => legacyCatalog);

  // Only the first page comes from `legacyCatalog`. The further pages are read through `node` with
  // the id of the catalog, so this also tests that the backend can rebuild the list from its id.
  const { id, cards: firstPage } = await first('one');
  const pages = [firstPage.edges];
  // `pageInfo` is replaced at the end of each round, and the loop stops at the first page that
  // reports no next one.
  for (let { pageInfo } = firstPage; pageInfo.hasNextPage; ) {
    const { node } = await queryGraphql(
      `query ($id: ID!, $after: String) {
        node(id: $id) { ... on Catalog { cards(first: 20, after: $after) ${cards} } }
      }`,
      { id, after: pageInfo.endCursor },
    );
    pages.push(node.cards.edges);
    pageInfo = node.cards.pageInfo;
  }

  const nodes = pages.flat().map(({ node }) => node);
  // The event card has no product, and the empty array makes `flatMap` leave it out. The set also
  // merges the repeated card with its first appearance.
  const productIds = new Set(nodes.flatMap(({ product }) => product?._id ?? []));
  expect(productIds.size).toBeGreaterThan(1000);
  expect(productIds).not.toContain(fixtureProducts.soldOut._id);
  // Edge cases that the app has to handle: a repeated card and an unknown card type.
  expect(pages[2]![0].node.id).toBe(pages[1]![19].node.id);
  expect(nodes.filter(({ __typename }) => __typename === 'EventCatalogCard')).toHaveLength(1);

  // A known query key has to give the same order again, even after other pages were read. A new
  // key counts as a refresh and has to begin with another product.
  expect((await first('one')).cards.edges).toEqual(firstPage.edges);
  expect((await first('two')).cards.edges[0].node.product).not.toEqual(
    firstPage.edges[0].node.product,
  );
});

test('`removeInappropriate` removes products with an age limit', async () => {
  const { legacyCatalog } = await queryGraphql(
    `{
      legacyCatalog(c1: -1, c2: -1, queryKey: "everybody") {
        all: cards(first: 2000) { edges { node { product { ageLimited } } } }
        suitable: cards(first: 2000, removeInappropriate: true) { edges { node { product { ageLimited } } } }
      }
    }`,
  );
  // Cards without a product, such as the event card, count as having no age limit.
  const countAgeLimited = (cards: { edges: { node: { product?: { ageLimited: boolean } } }[] }) =>
    cards.edges.filter(({ node }) => node.product?.ageLimited).length;
  // Without this check, the next one would also pass if the catalog had no products with an age
  // limit at all.
  expect(countAgeLimited(legacyCatalog.all)).toBeGreaterThan(0);
  expect(countAgeLimited(legacyCatalog.suitable)).toBe(0);
});

/**
 * The query key must not contain spaces, because the id of a search result is split at its first
 * space. For '프라이팬 28cm', the key becomes '프라이팬-28cm-typing'.
 */
const search = async (query: string, queryType = 'typing') => {
  const { legacySearch } = await queryGraphql(
    `query ($query: String!, $queryKey: String!, $queryType: String!) {
      legacySearch(query: $query, queryKey: $queryKey, queryType: $queryType, codePushVersion: "8.6.0", isFrom: "Home") {
        metaData { original_query refined_query fixTypo }
        cards(first: 100) { edges { node { product { title } } } }
      }
    }`,
    { query, queryType, queryKey: `${query} ${queryType}`.replaceAll(' ', '-') },
  );
  const titles: string[] = legacySearch.cards.edges.map(
    ({ node }: { node: { product: { title: string } } }) => node.product.title,
  );
  return { titles, ...legacySearch.metaData };
};

test('the search hides farm products, and seller pages hide farm products and link-only products', async () => {
  // The search is for the exact title and `originalQuery` turns off the typo correction, so an
  // empty result means that the product isn't in the index.
  expect((await search(fixtureProducts.farmHarvest.title, 'originalQuery')).titles).toEqual([]);
  for (const { _id: itemId, sellerId } of [fixtureProducts.farmHarvest, fixtureProducts.linkOnly]) {
    const { data } = await call('GET', `/backend/users/sellers-info?sellerId=${sellerId}`);
    const shopItems: { itemId: string }[] = data.sellerItemStats.items;
    // Makes sure that the seller has other products on the page; an empty list would satisfy the
    // next check for the wrong reason.
    expect(shopItems.length).toBeGreaterThan(0);
    expect(shopItems).not.toContainEqual(expect.objectContaining({ itemId }));
  }
});

test('search needs a match for each word, corrects typos and keeps a history', async () => {
  expect((await search('프라이팬 28cm')).titles).toEqual([expect.stringContaining('28cm')]);
  expect(await search('원피쓰')).toMatchObject({ fixTypo: true, refined_query: '원피스' });
  // The same typo finds nothing with `originalQuery`, which shows that the result above came from
  // the correction.
  expect(await search('원피쓰', 'originalQuery')).toMatchObject({ fixTypo: false, titles: [] });
  expect((await search('없는상품이름')).titles).toEqual([]);

  const recent = async () => (await call('GET', '/backend/items/recent-search')).data;
  // The newest query comes first. '원피쓰' was searched twice but is listed once, and the query
  // without results is kept too.
  expect(await recent()).toEqual(['없는상품이름', '원피쓰', '프라이팬 28cm']);
  await call('PUT', '/backend/items/delete/search-history', {
    queryToDelete: '원피쓰',
    type: 'deleteSelectedQuery',
  });
  expect(await recent()).toEqual(['없는상품이름', '프라이팬 28cm']);
});

test('page 2 of the wish list is complete even if the user has removed a product of page 1', async () => {
  // The name of the input type follows from the mutation, so one helper covers both. It returns
  // the type name of the answer, since a refusal arrives as an error type and not as a GraphQL
  // error.
  const change = (field: string, productId: string) =>
    queryGraphql(
      `mutation ($input: ${field === 'createWishProduct' ? 'Create' : 'Delete'}WishProductInput!) {
        answer: ${field}(input: $input) { __typename }
      }`,
      { input: { productId } },
    ).then(({ answer: response }) => response.__typename);
  const wished = products.slice(30, 35).map(({ _id }) => _id);
  for (const _id of wished) expect(await change('createWishProduct', _id)).toMatch('Success');
  expect(await change('createWishProduct', fixtureProducts.linkOnly._id)).toBe(
    'WishProductErrorResponse',
  );

  const page = async (after?: string) =>
    (
      await queryGraphql(
        `query ($after: String) {
          me { wishProductList(first: 2, after: $after) { edges { node { _id wished } } pageInfo { endCursor hasNextPage } } }
        }`,
        { after },
      )
    ).me.wishProductList;
  // The newest wish comes first, so page 1 holds `wished[4]` and `wished[3]`.
  const { edges, pageInfo } = await page();
  expect(edges[0].node).toEqual({ _id: wished[4], wished: true });
  expect(await change('deleteWishProduct', wished[4]!)).toMatch('Success');
  // After the removal, the list is 3, 2, 1, 0. The page after `wished[3]` begins with `wished[2]`,
  // whereas skipping two entries by position would begin with `wished[1]` and lose one product.
  expect((await page(pageInfo.endCursor)).edges[0].node._id).toBe(wished[2]);

  // The token now belongs to another user, who must not see the wishes made before.
  await signUp();
  expect((await page()).edges).toEqual([]);
});

test('only members can claim a seller coupon, and each coupon has a limit per member', async () => {
  const itemId = fixtureProducts.couponAndDeal._id;
  const offers = await call(
    'GET',
    `/backend/items/seller-marketing/coupon-marketing/deal-coupons?itemId=${itemId}`,
  );
  // Claims with the current token, so the same call is refused before `signUp`, succeeds once
  // after it and is refused again as soon as the limit is reached.
  const claim = () =>
    call('POST', '/backend/users/coupons/item-coupon', {
      itemId,
      sellerMarketingId: offers.data[0]._id,
    });
  expect((await claim()).status).toBe(400);
  await signUp();
  expect((await claim()).status).toBe(200);
  expect((await claim()).status).toBe(400);
  expect((await call('GET', '/backend/users/coupons')).data.at(-1)).toMatchObject({
    condition: { type: 'bySeller', itemId },
    couponInfo: { sellerMarketingId: offers.data[0]._id },
  });
});

test('the product page shows the first reviews of the full list', async () => {
  // More than 30 reviews need at least two requests in steps of 24, and fewer than 60 fit into the
  // three requests below. With up to 48 reviews, the third answer is empty.
  const { _id, reviewCount } = products.find(
    (each) => each.reviewCount > 30 && each.reviewCount < 60,
  )!;
  const { product } = await queryGraphql(
    `query ($_id: String!) {
      product(_id: $_id) { totalRatingScore reviews(first: 10) { edges { node { _id body } } } }
    }`,
    { _id },
  );
  const pages = await Promise.all(
    [0, 24, 48].map((start) =>
      call('GET', `/backend/items/reviews?itemId=${_id}&loadedReviewsNum=${start}`),
    ),
  );
  const all = pages.flatMap(({ data }) => data);
  // Pages that overlap or leave a gap would change this total.
  expect(all).toHaveLength(reviewCount);
  expect(all.slice(0, 10).map((each) => ({ node: { _id: each._id, body: each.text } }))).toEqual(
    product.reviews.edges,
  );
  expect(all.reduce((sum, { ratingScore }) => sum + ratingScore, 0)).toBe(product.totalRatingScore);
});

test("a seller's review list begins with the latest reviews across the seller's products", async () => {
  const { sellerId } = products.find(({ reviewCount }) => reviewCount > 1000)!;
  // Builds the expected list from the single products: their recent reviews are merged, sorted
  // again by `createdAt` and cut to 20. Products with `isGrovioItem` are left out, so their
  // reviews must not appear in the seller's list either.
  const latestByProduct = await Promise.all(
    products
      .filter((each) => each.sellerId === sellerId && !each.isGrovioItem)
      .map(({ _id }) =>
        call('GET', `/backend/items/sorted-reviews?itemId=${_id}&sortType=SORT_RECENT`),
      ),
  );
  const latest = latestByProduct
    .flatMap(({ data }) => data)
    .sort((a, b) => b.createdAt.localeCompare(a.createdAt));
  const { data } = await call('POST', '/backend/users/sellers/reviews/info-requests', { sellerId });
  const getIds = (reviews: { _id: string }[]) => reviews.map(({ _id }) => _id);
  expect(getIds(data)).toEqual(getIds(latest.slice(0, 20)));
});

test('a resized picture has the requested size, and less than 12 kB at 360 × 360 pixels', async () => {
  const { product } = await queryGraphql(
    `{ product(_id: "${fixtureProducts.longTitle._id}") { mainImageUris } }`,
  );
  const key = product.mainImageUris[0].replace(`${backend.origin}/pictures/`, '');
  // The request is a JSON object in Base64 as the last part of the path, with the picture's key
  // relative to `/pictures/`.
  const resized = async (width: number, height: number) => {
    const request = { bucketName: 'any', key, edits: { resize: { width, height, fit: 'cover' } } };
    const response = await fetch(`${backend.origin}/resized/${btoa(JSON.stringify(request))}`);
    return Buffer.from(await response.arrayBuffer());
  };
  // The fraction checks the rounding: a width of 120.4 has to become 120. A PNG file stores its
  // width at byte 16 and its height at byte 20, both as big-endian 32-bit numbers.
  const png = await resized(120.4, 60);
  expect([png.readUInt32BE(16), png.readUInt32BE(20)]).toEqual([120, 60]);
  expect((await resized(360, 360)).length).toBeLessThan(12_000);
});

test('a `ResponseRule` with `operation` affects only the GraphQL query of that name', async () => {
  await call('POST', '/__local/rules', {
    path: '/bff/graphql',
    operation: 'Broken',
    body: { errors: [{ message: 'out of order' }] },
  });
  expect(await call('POST', '/bff/graphql', { query: 'query Broken { holidays }' })).toEqual({
    errors: [{ message: 'out of order' }],
  });
  // 'BrokenNot' begins with the name in the rule, so this fails if the rule compares only the
  // start of the name.
  expect((await queryGraphql('query BrokenNot { holidays }')).holidays).toContainEqual(
    expect.any(String),
  );
});
