/** Marks the places that an outside search analysis would hear of. Nothing is sent: that service is not in use. */
export const elasticEventLog = {
  event(_name: string, _screen: string, _properties?: Record<string, unknown>): void {},
  view(..._details: unknown[]): void {},
  progress(): void {},
};
