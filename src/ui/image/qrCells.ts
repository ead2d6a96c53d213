import qrcode from 'qrcode-generator';

/** The square code of a text. */
export function makeQr(value: string) {
  const code = qrcode(0, 'M');
  // A text of capitals and digits makes a smaller code. Of any other text the library takes each character for one
  // byte, so it gets the bytes as characters.
  if (/^[0-9A-Z $%*+./:-]+$/.test(value)) code.addData(value, 'Alphanumeric');
  else code.addData(String.fromCharCode(...new TextEncoder().encode(value)));
  code.make();
  return code;
}

/** Its side in cells, and the dark ones as an SVG path. */
export function qrCells(value: string) {
  const code = makeQr(value);
  const count = code.getModuleCount();
  const cells = Array.from(
    { length: count * count },
    (_, place) => [Math.floor(place / count), place % count] as const,
  );
  const dark = cells.filter(([row, column]) => code.isDark(row, column));
  return { count, path: dark.map(([row, column]) => `M${column} ${row}h1v1h-1z`).join('') };
}
