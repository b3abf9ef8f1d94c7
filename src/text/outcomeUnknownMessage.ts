/** Asks the user to check the result before trying again. `subject` ends in "…는지". */
export const outcomeUnknownMessage = (subject: string) =>
  `${subject} 확인하지 못했어요. 확인해 보시고, 아직이면 한 번 더 눌러주세요.`;
