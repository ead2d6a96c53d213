/*
 * Sets both comparisons side by side by the sign of their results; "1.10.0" against "1.3.4" shows
 * where they disagree.
 */
import { versionAsNumbers, versionAsText } from './version';

test.each([
  ['1.10.0', '1.3.4', -1, 1],
  ['2.4.6', '2.4.6', 0, 0],
  ['2.4', '2.4.1', -1, -1],
  ['2.4.0', '2.4', 1, 0],
  ['10.0.0', '9.9.9', -1, 1],
])('%s against %s', (first, second, asText, asNumbers) => {
  expect(Math.sign(versionAsText(first, second))).toBe(asText);
  expect(Math.sign(versionAsNumbers(first, second))).toBe(asNumbers);
});
