export const TIME_DEAL_OPEN_HOUR = 7;
/** The last deals start at 22:00 and end at 23:00. */
export const TIME_DEAL_CLOSE_HOUR = 22;

export const isValidTimeDealHour = (hour: number) =>
  hour >= TIME_DEAL_OPEN_HOUR && hour <= TIME_DEAL_CLOSE_HOUR;

export const hourText = (hour: number) =>
  `${hour < 12 ? '오전' : '오후'} ${hour > 12 ? hour - 12 : hour}시`;
