import { encodeCode128 } from './encodeCode128';

/** A barcode symbol consists of three bars and three gaps. The stop symbol has one more bar. */
function scan(widths: number[]) {
  const symbols: string[] = [];
  for (let start = 0; start < widths.length - 7; start += 6)
    symbols.push(widths.slice(start, start + 6).join(''));
  return { symbols, stop: widths.slice(-7).join('') };
}

test('encodes each pair of digits as a unique, valid symbol', () => {
  // All pairs of digits, from 00 to 99.
  const digits = Array.from({ length: 100 }, (_, value) => String(value).padStart(2, '0')).join('');
  const { symbols } = scan(encodeCode128(digits));
  const digitSymbols = symbols.slice(1, 101);
  expect(new Set(digitSymbols).size).toBe(100);
  for (const symbol of digitSymbols) {
    const [a, b, c, d, e, f] = [...symbol].map(Number) as [
      number,
      number,
      number,
      number,
      number,
      number,
    ];
    expect(a + b + c + d + e + f).toBe(11);
    expect((a + c + e) % 2).toBe(0);
  }
});

test.each([
  // Checksum: (105 for the start symbol + 12 + 2 × 34) mod 103 = 82.
  ['a number', '1234', ['211232', '112232', '131123', '121241']],
  // Checksum: (104 for the start symbol + 33) mod 103 = 34.
  ['a letter', 'A', ['211214', '111323', '131123']],
])('encodes %s with start symbol and checksum', (_label, text, symbols) => {
  expect(scan(encodeCode128(text))).toEqual({ symbols, stop: '2331112' });
});
