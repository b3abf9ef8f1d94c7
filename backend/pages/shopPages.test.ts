import { testBackend } from '../startTestBackend';

const backend = testBackend();

test.each([
  'grocery-deal',
  'summer-black-friday',
  'family-deal',
  'fashion-deal/brand',
  'fashion-deal/category',
  'summer-deal-24',
  'summer-deal-24/detail/core',
])('the campaign page %s has products', async (path) => {
  const answer = await fetch(`${backend.origin}/shop/deals/${path}`);
  expect(await answer.text()).toContain('class="tile"');
});
