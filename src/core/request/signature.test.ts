import { decryptText, encryptText } from './cipher';
import { genSign } from './signature';

test('lists, records, the loading flag and outer blanks take no part in a signature', () => {
  const plain = genSign({ keyword: 'abc', noncestr: 'N', page: 2, timestamp: 7 }, 'key');
  expect(plain).toMatch(/^[0-9a-f]{64}$/);
  expect(genSign({ timestamp: 7, page: 2, keyword: ' abc ', ids: [1], loading: true, noncestr: 'N' }, 'key')).toBe(
    plain,
  );
  expect(genSign({ keyword: 'abc', noncestr: 'N', page: 3, timestamp: 7 }, 'key')).not.toBe(plain);
});

test('an encrypted answer reads back, and with another key it fails', () => {
  const text = encryptText('{"名":"值"}', 'local-decrypt-key-0001', new Uint8Array(16).fill(7));
  expect(decryptText(text, 'local-decrypt-key-0001')).toBe('{"名":"值"}');
  expect(() => JSON.parse(decryptText(text, 'another-key-of-16-chars'))).toThrow();
});
