/** The pairs that a link carries, such as `shareType`, `screen` and `zumivoInvitorId`. */
export type LinkParams = Record<string, string | number | null | undefined>;
