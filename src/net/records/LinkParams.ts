/** The query parameters of a link, such as `shareType`, `screen` and `zumivoInvitorId`. */
export type LinkParams = Record<string, string | number | null | undefined>;
