/*
 * Steps for signing in and signing up, shared by the journeys, along with direct questions to the
 * backend about the current user. The steps on the page build on each other: the phone number must
 * be entered before a verification code exists, and the code before the form or the birthday is
 * asked for. The direct queries borrow the session token from the requests the app has sent, so
 * they work only after the app has started.
 */
import type { Page } from '@playwright/test';
import { products } from '../backend/seeds/productList';
import { type Backend, expect } from './test';

const member = { phoneNumber: '01011112222', birthday: '19870123', name: '김주미' };
export const newPhoneNumber = '01098765432';
export const wishedProductId = products[0]!._id;

export const tab = (page: Page, name: string) => page.getByRole('tab', { name });
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const notice = (page: Page, text: string) => page.getByRole('dialog').filter({ hasText: text });
/**
 * Waits until the dialog is gone, so that it can't cover what the next step clicks.
 */
export async function confirm(page: Page, text: string) {
  await notice(page, text).getByRole('button', { name: '확인' }).click();
  await expect(notice(page, text)).toHaveCount(0);
}

/**
 * Takes the newest request with a token, so after a change of session the new token is used.
 * Throws if the app hasn't sent a token yet.
 */
export const fetchSessionToken = async (backend: Backend) =>
  (await backend.requests()).findLast(({ headers }) => headers['x-access-token'])!.headers[
    'x-access-token'
  ]!;

async function queryGraphql(backend: Backend, query: string) {
  const response = await fetch(`${backend.origin}/bff/graphql`, {
    method: 'POST',
    headers: {
      'content-type': 'application/json',
      'x-access-token': await fetchSessionToken(backend),
    },
    body: JSON.stringify({ query }),
  });
  return (await response.json()).data;
}

export async function fetchUser(backend: Backend) {
  const { me } = await queryGraphql(
    backend,
    '{ me { name wishProductList { edges { node { _id } } } } }',
  );
  const { edges }: { edges: { node: { _id: string } }[] } = me.wishProductList;
  return { name: me.name, wishes: edges.map(({ node }) => node._id) };
}

/** Opens the app as a guest with one product on the wish list. */
export async function openAsGuest(page: Page, backend: Backend) {
  await backend.simulate('lead', { itemIds: [wishedProductId] });
  await page.goto('/');
  // By now the app has sent requests with its token, which the mutation below needs.
  await expect(page.getByTestId('product-card').first()).toBeVisible();
  const input = `{ productId: "${wishedProductId}" }`;
  await queryGraphql(backend, `mutation { createWishProduct(input: ${input}) { __typename } }`);
}

export async function typePhoneNumber(page: Page, phoneNumber: string) {
  await page.getByLabel('휴대폰 번호').fill(phoneNumber);
  await button(page, '인증번호 받기').click();
  await expect(page.getByLabel('인증 번호')).toBeFocused();
}
export async function typeVerificationCode(page: Page, code: string) {
  await page.getByLabel('인증 번호').fill(code);
  await button(page, /인증하기/).click();
}
export async function fillSignUpForm(page: Page) {
  await expect(page.getByLabel('사용자 이름')).toBeFocused();
  await page.keyboard.type('새 회원');
  // Enter has to move the focus from the name to the birthday, because the date is typed without
  // choosing a field.
  await page.keyboard.press('Enter');
  await page.keyboard.type('19990101');
  await page.getByRole('radio', { name: '여' }).click();
  await button(page, '전체 동의하기').click();
}

/** The app must already show the field for the phone number. */
export async function signInAsMember(page: Page, backend: Backend) {
  await typePhoneNumber(page, member.phoneNumber);
  await typeVerificationCode(page, (await backend.getVerificationCode(member.phoneNumber))!);
  await confirm(page, '본인확인을 위해 생년월일을 입력해주세요.');
  await expect(page.getByLabel('생년월일 확인')).toBeFocused();
  // No button is pressed after the last digit, so the app has to continue by itself.
  await page.keyboard.type(member.birthday);
}
