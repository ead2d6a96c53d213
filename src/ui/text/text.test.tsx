/*
 * Renders amounts and label lines and looks up the exact text on the screen, which pins number
 * format, sign and the marks for unknown values together.
 */
import { render, screen } from '@testing-library/react-native';
import { formatPriceNew, twoPlaces } from '@/core/format/price';
import { FactRow } from './FactRow';
import { Price } from './Price';

// In floating point 0.7 + 0.1 gives 0.7999999999999999, so that row needs rounding to read 0.80.
// With -500 fen the minus takes the place of the prefix.
test.each([
  [{ fen: 1280050 }, '¥12,800.50'],
  [{ fen: '200000', format: twoPlaces }, '¥2000.00'],
  [{ fen: 0 }, '¥0'],
  [{ fen: -500, prefix: '+' }, '-¥5'],
  [{ fen: 500, prefix: '+' }, '+¥5'],
  [{ yuan: 0.7 + 0.1 }, '¥0.80'],
  [{ yuan: 128000, format: formatPriceNew }, '¥12.80万'],
  [{ fen: '1***' }, '1***'],
  [{ fen: null }, '--'],
  [{ yuan: '' }, '--'],
  [{ fen: Number.NaN }, '--'],
])('the price of %j reads %s', async (props, text) => {
  await render(<Price {...props} />);
  expect(screen.getByText(text)).toBeOnTheScreen();
});

test('a count of none is a fact, an empty text is not', async () => {
  await render(
    <>
      <FactRow label="库存" value={0} />
      <FactRow label="备注" value="" />
    </>,
  );
  expect(screen.getByText('0')).toBeOnTheScreen();
  expect(screen.getByText('-')).toBeOnTheScreen();
});
