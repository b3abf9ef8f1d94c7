/** Removes characters that payment gateways refuse in titles. */
export const sanitizeGatewayTitle = (title: string) => title.replace(/[^A-Za-z0-9가-힣]/g, '');
