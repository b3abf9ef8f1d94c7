export const ColorPalette = {
  red: '#FF3E3E',
  white: '#FFFFFF',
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
