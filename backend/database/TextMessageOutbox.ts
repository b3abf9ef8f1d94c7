import type { Clock } from '../server/Clock';

interface TextMessage {
  to: string;
  text: string;
  code?: string;
  at: string;
}

/** Text messages that a real backend would send. */
export class TextMessageOutbox {
  readonly messages: TextMessage[] = [];

  constructor(private readonly clock: Clock) {}

  send(message: Omit<TextMessage, 'at'>) {
    this.messages.push({ ...message, at: this.clock.now().toISOString() });
  }
}
