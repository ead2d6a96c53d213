import JsBarcode from 'jsbarcode';
import qrcode from 'qrcode-generator';
import { watchCodes } from './scanner.web';
import { readCode } from './scannerReader';

/** A grey picture of `side` pixels with something dark on a white field in it. */
function paint(side: number, isDark: (x: number, y: number) => boolean) {
  const data = new Uint8ClampedArray(side * side * 4);
  for (let place = 0; place < side * side; place += 1) {
    const x = place % side;
    const y = Math.floor(place / side);
    const isField = Math.min(x, y) > 20 && Math.max(x, y) < side - 20;
    data.fill(isDark(x - 60, y - 60) ? 40 : isField ? 230 : 120, place * 4, place * 4 + 4);
  }
  return { width: side, height: side, data };
}

function barsOf(text: string, format = 'CODE128') {
  const drawing: { encodings?: { data: string }[] } = {};
  JsBarcode(drawing, text, { format });
  const bars = drawing.encodings?.[0]?.data ?? '';
  return (along: number) => bars[Math.floor(along / 2)] === '1';
}

test('reads the square code of a label', () => {
  const code = qrcode(0, 'M');
  code.addData('VQ100101');
  code.make();
  const isInside = (place: number) => place >= 0 && place < code.getModuleCount();
  const picture = paint(240, (x, y) => {
    const [column, row] = [Math.floor(x / 5), Math.floor(y / 5)];
    return isInside(column) && isInside(row) && code.isDark(row, column);
  });
  expect(readCode(picture)).toBe('VQ100101');
});

test('reads barcodes that lie and that stand', () => {
  const isDark = barsOf('SF1234567890123');
  const isBar = (along: number, across: number) => across > 80 && across < 300 && isDark(along);
  expect(readCode(paint(500, isBar))).toBe('SF1234567890123');
  expect(readCode(paint(500, (x, y) => isBar(y, x)))).toBe('SF1234567890123');
});

test('finds nothing where there is no code', () => {
  expect(readCode(paint(300, (x, y) => (x * y) % 7 === 0))).toBeUndefined();
});

test("a tilted barcode of which a look sees only a part isn't read as a shorter one", () => {
  const isDark = barsOf('93373076685482', 'ITF');
  const isInside = (across: number) => across > 0 && across < 80;
  expect(readCode(paint(300, (x, y) => isInside(y - 0.4 * x) && isDark(x)))).toBeUndefined();
});

test('before a camera a code counts once it was read twice in a row', async () => {
  const pictures = ['SF1', 'SF12', 'SF1', 'SF12', 'SF12'].map((text) => {
    const isDark = barsOf(text);
    return paint(300, (x, y) => y > 0 && y < 180 && isDark(x));
  });
  const context = { drawImage() {}, getImageData: () => pictures.shift() };
  Object.assign(globalThis, {
    OffscreenCanvas: class {
      getContext = () => context;
    },
  });
  const ending = new AbortController();
  const onCode = jest.fn(() => ending.abort());
  await watchCodes({ videoWidth: 300, videoHeight: 300 } as HTMLVideoElement, 0, ending.signal, onCode);
  expect(onCode.mock.calls).toEqual([['SF12']]);
  expect(pictures).toHaveLength(0);
});
