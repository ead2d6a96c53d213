import qrcode from 'qrcode-generator';
import { Path, Svg } from 'react-native-svg';

interface QrCodeProps {
  /** What a scanner reads. */
  value: string;
  /** The side in layout points. */
  size?: number;
  /** Or the side of one module of the code. */
  unit?: number;
  color?: string;
}

/** A text as a square code, without the white margin that scanners like. */
export function QrCode({ value, size, unit = 1, color = '#000000' }: QrCodeProps) {
  const code = qrcode(0, 'M');
  // A text of capitals and digits makes a smaller code. Of any other text the library takes each character for one
  // byte, so it gets the bytes as characters.
  if (/^[0-9A-Z $%*+./:-]+$/.test(value)) code.addData(value, 'Alphanumeric');
  else code.addData(String.fromCharCode(...new TextEncoder().encode(value)));
  code.make();
  const count = code.getModuleCount();
  const side = size ?? count * unit;
  const places = Array.from(
    { length: count * count },
    (_, place) => [Math.floor(place / count), place % count] as const,
  );
  const dark = places.filter(([row, column]) => code.isDark(row, column));
  return (
    <Svg
      width={side}
      height={side}
      viewBox={`0 0 ${count} ${count}`}
      accessibilityRole="image"
      accessibilityLabel="二维码"
    >
      <Path fill={color} d={dark.map(([row, column]) => `M${column} ${row}h1v1h-1z`).join('')} />
    </Svg>
  );
}
