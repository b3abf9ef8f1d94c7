/** Placeholder for a search analytics service that isn't in use. Sends nothing. */
export const elasticEventLog = {
  event(_name: string, _screen: string, _properties?: Record<string, unknown>): void {},
  view(..._details: unknown[]): void {},
  progress(): void {},
};
