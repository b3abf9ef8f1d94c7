import { openPhone, montage } from '/work/crew/phone.mjs';
const p = await openPhone({ port: 8170 });
const { page, shot, act, rule, signIn } = p;
const user = await signIn({});
await page.goto('/');
await page.getByTestId('product-card').first().waitFor();
const fresh = async (s: string, kind = 'screen') => { await page.evaluate((name) => window.dispatchEvent(new CustomEvent('app-link', { detail: `zumivo://appLink?${name}` })), `${kind}=${s}`); await page.waitForTimeout(3300); };
try {
await fresh('OrderQuestionSelection'); await shot('a0-noorders');
await fresh('DailyCheckInCashBackHistoryScreen', 'shareType'); await shot('a1-nohistory');
await fresh('CheckInCouponScreen', 'shareType'); await shot('a2-nopoints');
for (const path of ['/announcements', '/faq/allShownFaqs', '/users/questions', '/orders/my-info-orders', '/users/cashback-history', '/items/deal-items-v2', '/items/cashback-deal-items', '/users/faqs', '/claim/reason/list'])
  await rule({ path, status: 500, body: { status: 500 } });
await fresh('NoticeListScreen'); await shot('a3-notices');
await fresh('QuestionTabNavigator'); await shot('a4-faq');
await page.getByRole('tab', { name: '내 문의내역' }).click(); await page.waitForTimeout(600); await shot('a5-mine');
await fresh('DailyCheckInCashBackDealScreen', 'shareType'); await shot('a6-deals');
await fresh('NoticeDetailScreen'); await shot('a7-notice');
await fresh('AddOrderQuestionScreen'); await shot('a8-noorder');
await fresh('EditProfile'); await shot('a9-profile');
await fresh('CheckInInviteFriends&zumivoInvitorId=x', 'shareType'); await shot('b0-invite');
} catch (e) { console.log(String(e).slice(0, 600)); await shot('b9-error'); }
await p.close();
await montage('/tmp/shots/8170', 'f', /^[ab]\d.*png$/);
