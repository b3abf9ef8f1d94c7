import { mainStack } from '../navigation/mainStack';
import type { Answer } from '../net/service';
import { wordOf } from '../net/wordOf';
import { OrderStore } from '../stores/OrderStore';
import { awaitAnswer, noteReadable, watchOpening } from './arrivingLinks';
import { endOfPurchase } from './endOfPurchase';
import { isPaying } from './isPaying';
import { LinkStop } from './LinkStop';
import { expand } from './shortLinkService';

/**
 * Call it before a link has to wait, and what it gives before the link opens something: that waits until a purchase is
 * over, and stops a link whose buyer has gone on, perhaps by another link, or is at a payment service.
 */
export function watchBuyer() {
  const hasStayed = mainStack.watchStay();
  const isOpening = watchOpening();
  return async () => {
    // The purchase itself leads to other screens.
    const isWelcome = OrderStore.isBuying || hasStayed();
    await endOfPurchase();
    if (!isWelcome || !isOpening() || isPaying()) throw new LinkStop('left');
  };
}

/** What a short link stands for. Any other link stands for itself. */
export async function longFormOf(link: string): Promise<string> {
  const isOpening = watchOpening();
  const mayOpen = watchBuyer();
  const longForm = await awaitAnswer(expand(link));
  if (longForm && isOpening()) {
    noteReadable();
    return longForm;
  }
  await mayOpen();
  throw new LinkStop(longForm === '' ? 'unknown' : 'unanswered');
}

/** What a link has to ask before it can open something. Only a link that is still wanted learns the answer. */
export async function answerFor<Value>(request: Promise<Value>): Promise<Value> {
  const mayOpen = watchBuyer();
  const answer = await awaitAnswer(request);
  await mayOpen();
  return answer;
}

/** The same for a service that has to have dealt with the link, whatever it says of it. */
export async function outcomeOf<Data>(
  request: Promise<Answer<Data> | undefined>,
): Promise<Answer<Data>> {
  const answer = wordOf(await answerFor(request));
  // Who is refused entry has not been heard.
  if (!answer || answer.status === 401) throw new LinkStop('unanswered');
  return answer;
}

/** The same for what says where the link leads. */
export async function dataFor<Data>(
  request: Promise<Answer<Data> | undefined>,
): Promise<Data | undefined> {
  const { status, data } = await outcomeOf(request);
  if (status === 200) return data;
  throw new LinkStop(status === 404 || status === 410 ? 'unknown' : 'unanswered');
}
