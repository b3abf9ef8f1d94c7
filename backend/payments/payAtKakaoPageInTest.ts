/** For tests: the buyer presses on KakaoPay's page. Gives the address to which it leads once it has the money. */
export async function payAtKakaoPageInTest(url: string): Promise<string> {
  const { origin, search } = new URL(url);
  const page = await (await fetch(`${origin}/kakaopay/approve${search}`)).text();
  return JSON.parse(/location\.replace\((".+?")\)/.exec(page)![1]!);
}
