import BarcodeFormat from '@zxing/library/cjs/core/BarcodeFormat';
import BinaryBitmap from '@zxing/library/cjs/core/BinaryBitmap';
import HybridBinarizer from '@zxing/library/cjs/core/common/HybridBinarizer';
import DecodeHintType from '@zxing/library/cjs/core/DecodeHintType';
import MultiFormatOneDReader from '@zxing/library/cjs/core/oned/MultiFormatOneDReader';
import QRCodeReader from '@zxing/library/cjs/core/qrcode/QRCodeReader';
import RGBLuminanceSource from '@zxing/library/cjs/core/RGBLuminanceSource';

// Single parts of the library: the whole of it is more than twice as large.
const { EAN_13, EAN_8, UPC_A, UPC_E, CODE_39, CODE_93, CODE_128, ITF } = BarcodeFormat;
const formats = [EAN_13, EAN_8, UPC_A, UPC_E, CODE_39, CODE_93, CODE_128, ITF];
const squareCodes = new QRCodeReader();
const barcodes = new MultiFormatOneDReader(new Map([[DecodeHintType.POSSIBLE_FORMATS, formats]]));

interface Pixels {
  width: number;
  height: number;
  /** Red, green, blue and alpha of each. */
  data: Uint8ClampedArray;
}

/** The picture in grey, as it is and turned by a quarter: bars may stand or lie. */
function bothWays({ width, height, data }: Pixels) {
  const upright = new Uint8ClampedArray(width * height);
  const turned = new Uint8ClampedArray(width * height);
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) {
      const at = (y * width + x) * 4;
      const grey = ((data[at] ?? 0) * 306 + (data[at + 1] ?? 0) * 601 + (data[at + 2] ?? 0) * 117) >> 10;
      upright[y * width + x] = grey;
      turned[x * height + height - 1 - y] = grey;
    }
  }
  const bitmap = (greys: Uint8ClampedArray, ...size: [number, number]) =>
    new BinaryBitmap(new HybridBinarizer(new RGBLuminanceSource(greys, ...size)));
  return [bitmap(upright, width, height), bitmap(turned, height, width)] as const;
}

/** The text of a QR code or barcode in a picture. A still picture is looked at longer than one of a running camera. */
export function readCode(pixels: Pixels, isStill = false): string | undefined {
  const [upright, turned] = bothWays(pixels);
  // ITF has no check digit: with shorter codes allowed, a part of one would pass for a whole.
  const hints = new Map<DecodeHintType, unknown>([
    [DecodeHintType.TRY_HARDER, isStill],
    [DecodeHintType.ALLOWED_LENGTHS, Int32Array.of(14)],
  ]);
  const attempts = [
    () => squareCodes.decode(upright, hints),
    () => barcodes.decode(upright, hints),
    () => barcodes.decode(turned, hints),
  ];
  for (const attempt of attempts) {
    try {
      return attempt().getText();
    } catch {
      // The reader throws when the picture has no code of this kind.
    }
  }
  return undefined;
}
