/** A style that fills the view around it. */
const covers = (style: string) =>
  /absoluteFill|inset: 0|flex: 1\b/.test(style) ||
  ['top', 'right', 'bottom', 'left'].every((edge) => style.includes(`${edge}: 0,`));
const dims = (style: string) => /backgroundColor: (colors\.mask|'rgba\(0, ?0, ?0,)/.test(style);

/** A style of its own that dims, laid over the one that fills the view. */
const dimsInParts = (source: string) =>
  [...source.matchAll(/\[StyleSheet\.absoluteFill, styles\.(\w+)\]/g)].some(([, name]) =>
    dims(new RegExp(`\\b${name}: \\{[^}]*`).exec(source)?.[0] ?? ''),
  );

/** Whether a file dims its screen by a plain view, which the back key would pass. A shade on a picture takes no taps. */
export const hasDeafOverlay = (file: string, source: string) =>
  file.endsWith('.tsx') &&
  !file.endsWith('/Overlay.tsx') &&
  !/<(Window|Overlay)\b/.test(source) &&
  (source.includes('CommonStyles.mask') ||
    dimsInParts(source) ||
    (source.match(/\{[^{}]*\}/g) ?? []).some(
      (style) => covers(style) && dims(style) && !style.includes("pointerEvents: 'none'"),
    ));
