/** Returns the URL to which KakaoPay's page redirects after the payment. */
export async function payAtKakaoPageInTest(url: string): Promise<string> {
  const { origin, search } = new URL(url);
  const page = await (await fetch(`${origin}/kakaopay/approve${search}`)).text();
  return JSON.parse(/location\.replace\((".+?")\)/.exec(page)![1]!);
}
