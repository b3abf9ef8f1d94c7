/** For a form whose answer got lost. `what` ends in "…는지". */
export const unconfirmed = (what: string) =>
  `${what} 확인하지 못했어요. 한 번 더 눌러주세요. 두 번 처리되지 않아요.`;
