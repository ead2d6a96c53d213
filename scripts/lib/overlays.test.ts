/*
 * Checks, on short sources, which dimmed views count as overlays that the back key would pass.
 */
import { hasDeafOverlay } from './overlays';

const view = (style: string) => `<View style={styles.dim} />; const styles = StyleSheet.create({ dim: { ${style} } });`;

// A view must both cover and dim: `top: 0` alone leaves three edges open. Taking no taps, or
// standing in a `Window`, clears it too.
test.each([
  [view("position: 'absolute', inset: 0, backgroundColor: colors.mask"), true],
  [view("...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.5)'"), true],
  ['<View style={[CommonStyles.mask, styles.low]} />', true],
  [`<View style={[StyleSheet.absoluteFill, styles.dim]} />; ${view('backgroundColor: colors.mask')}`, true],
  [view("...StyleSheet.absoluteFill, backgroundColor: colors.mask, pointerEvents: 'none'"), false],
  [view("position: 'absolute', top: 0, backgroundColor: colors.mask"), false],
  [`<Window>${view('flex: 1, backgroundColor: colors.mask')}`, false],
])('%s is an overlay that hears no back key: %s', (source, isDeaf) => {
  expect(hasDeafOverlay('src/features/sales/Sheet.tsx', source)).toBe(isDeaf);
});
