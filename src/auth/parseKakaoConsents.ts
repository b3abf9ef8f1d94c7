import type { NotificationConsents } from './updateStoresAfterSignUp';

const push = ['zumivo_push_notification_220712'];
const marketing = [...push, 'zumivo_marketing_privacy_220718', 'zumivo_marketing_220712'];
const night = [...marketing, 'zumivo_marketing_after_9pm_220712'];

export function parseKakaoConsents(tags: string[]): NotificationConsents {
  const accepted = (needed: string[]) => needed.every((tag) => tags.includes(tag));
  return { push: accepted(push), marketing: accepted(marketing), night: accepted(night) };
}
