/** Gateways refuse titles with other characters. */
export const sanitizeGatewayTitle = (title: string) => title.replace(/[^A-Za-z0-9가-힣]/g, '');
