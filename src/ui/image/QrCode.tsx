import { Path, Svg } from 'react-native-svg';
import { qrCells } from './qrCells';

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
  const { count, path } = qrCells(value);
  const side = size ?? count * unit;
  return (
    <Svg
      width={side}
      height={side}
      viewBox={`0 0 ${count} ${count}`}
      accessibilityRole="image"
      accessibilityLabel="二维码"
    >
      <Path fill={color} d={path} />
    </Svg>
  );
}
