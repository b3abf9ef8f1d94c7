export const ColorPalette = {
  red: '#FF3E3E',
  priceRed: '#F8323E',
  /** For time-limited offers. */
  dealRed: '#EB4F47',
  /** For buttons that pay out a reward. */
  rewardRed: '#E93E47',
  /** Background of selected elements and of red text. */
  blush: '#FFEDEE',
  palePink: '#FFF1F0',

  white: '#FFFFFF',
  paper: '#F8F8F8',
  panel: '#F6F6FA',
  ground: '#F5F5F5',
  hairline: '#EEEEEE',
  line: '#E0E0E0',
  border: '#BDBDBD',
  lightSlate: '#71737C',
  slate: '#5D5F68',
  text: '#333333',
  ink: '#212121',
  black: '#000000',

  gray10: '#F0F2F5',
  gray20: '#E7E8EB',
  gray30: '#D7D8DB',
  gray40: '#B3B4B7',
  gray50: '#939497',
  gray60: '#6b6c6f',
  gray70: '#57595b',
  gray80: '#393a3c',
  gray90: '#191a1c',
} as const;
