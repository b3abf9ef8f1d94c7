/** Removes everything but letters and digits, because payment gateways refuse some other characters in titles. */
export const sanitizeGatewayTitle = (title: string) => title.replace(/[^A-Za-z0-9가-힣]/g, '');
