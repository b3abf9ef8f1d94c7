import type { Page } from '@playwright/test';
import { fixtureProducts } from '../backend/seeds/productList';
import { createScreenLink } from '../src/app/screenLinkInTest';
import { holdRequests } from './holdRequests';
import { openProduct } from './openProduct';
import { type Backend, expect, getLaunchUrl, test, toGraphqlRule } from './test';

async function wishProduct(page: Page, backend: Backend) {
  await openProduct(page, fixtureProducts.longTitle);
  await page.getByRole('checkbox', { name: '찜하기' }).click();
  await backend.waitForRequests('/bff/graphql', 1, 'useCreateWishProductMutation');
  await page.goBack();
}

test('a deleted wish disappears at once, and reappears if the deletion fails', async ({
  page,
  backend,
}) => {
  const { title } = fixtureProducts.longTitle;
  await wishProduct(page, backend);

  await page.getByRole('tab', { name: '관심상품' }).click();
  await expect(page.getByText('내가 찜한 상품')).toBeVisible();
  await page.getByRole('button', { name: '찜한 상품 전체보기' }).click();
  const remove = page.getByRole('button', { name: `${title} 찜 삭제` });
  const deletion = toGraphqlRule('useDeleteWishProductMutation');
  await backend.rule({ ...deletion, status: 500, times: 1 });
  const release = await holdRequests(page, deletion.operation);
  await remove.click();
  await expect(remove).toBeHidden();
  release();
  await expect(remove).toBeVisible();

  await remove.click();
  await expect(page.getByText('아직 찜한 상품이 없어요')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('내가 최근 본 상품')).toBeVisible();
  await expect(page.getByText('내가 찜한 상품')).toBeHidden();
});

test('the user can retry if the wish list fails to load', async ({ page, backend }) => {
  await backend.signIn(page, {});
  await wishProduct(page, backend);

  const failQuery = (operation: string) =>
    backend.rule({ ...toGraphqlRule(operation), status: 500 });
  const retry = page.getByRole('button', { name: '다시 시도' });
  await failQuery('WishProductsLoaderQuery');
  await failQuery('RecentViewedProductsLoaderQuery');
  await page.getByRole('tab', { name: '관심상품' }).click();
  await expect(retry).toBeVisible();
  const showAllButton = page.getByRole('button', { name: '찜한 상품 전체보기' });
  const failedResponse = page.waitForResponse((response) =>
    Boolean(response.request().postData()?.includes('query RecentViewedProductsLoaderQuery')),
  );
  await retry.click();
  await failedResponse;
  await expect(retry).toBeVisible();
  await expect(showAllButton).toBeHidden();
  await backend.clearRules();
  await page.getByRole('tab', { name: '카테고리' }).click();
  await page.getByRole('tab', { name: '관심상품' }).click();
  await expect(showAllButton).toBeVisible();
  await retry.click();
  await expect(retry).toBeHidden();

  const link = createScreenLink('ItemQuestionSelection');
  await page.goto(getLaunchUrl(link));
  await failQuery('WishProductsLoaderQuery');
  await page.getByRole('button', { name: '최근 본 상품' }).click();
  await page.getByText('찜한상품').click();
  await expect(retry).toBeVisible();
  await backend.clearRules();
  await retry.click();
  await expect(
    page.getByText(fixtureProducts.longTitle.title).filter({ visible: true }),
  ).toHaveCount(1);
});

test("a quest reward that couldn't be paid can be claimed again", async ({ page, backend }) => {
  await backend.signIn(page, {
    registeredAt: new Date().toISOString(),
    permanentMarks: { onboardingRBSheetOpened: true },
    quests: ['farm', 'checkIn', 'video'],
  });
  await backend.rule({ path: '/users/zumivo-onboarding-reward', status: 400, times: 1 });
  await page.goto('/');
  await page.getByRole('button', { name: '시작 퀘스트를 끝내고 보상 받기' }).click();
  const claim = page.getByRole('button', { name: '퀘스트 완료! 버튼을 누르세요' });
  await claim.click();
  await expect(page.getByText('보상 지급에 문제가 있었습니다.')).toBeVisible();
  await page.getByRole('button', { name: '확인' }).click();
  await claim.click();
  await expect(page.getByText('지급 완료 되었습니다!')).toBeVisible();
  const requests = await backend.requests('/users/zumivo-onboarding-reward');
  expect(requests.map(({ status }) => status)).toEqual([400, 200]);
});
