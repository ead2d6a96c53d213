/*
 * Holds the import rules to made-up paths and sources: which single imports are allowed, when
 * areas form a circle, and which ways of writing an import are found. The functions get plain
 * strings, so none of the named files has to exist.
 */
import { circleIn, importsOf, objectionTo } from './doors';

const screen = 'src/features/sales/screens/Order.tsx';

// The last value tells whether the import is allowed. The path by way of `shared/../order` is
// refused because it is normalised first, and so ends in `order` rather than in `shared`.
test.each([
  [screen, '@/features/identify/order/useCheckout', false],
  [screen, '@/features/identify/order/api', false],
  [screen, '../../identify/order/useCheckout', false],
  [screen, '@/features/identify/shared/../order/useCheckout', false],
  [screen, '@platform/world', false],
  [screen, '../../../../platform', false],
  [screen, '../samples', false],
  ['src/features/sales/api.ts', './shared/Thumbnails', false],
  ['src/features/sales/types.ts', './orders/filters', false],
  ['src/features/sales/api.ts', '../goods/types', true],
  [screen, '@/shell/routes', false],
  ['src/core/lock.ts', '../features/login/api', false],
  ['src/ui/Touch.tsx', '@/erp/common/api', false],
  [screen, '@/features/identify/api', true],
  [screen, '../../market/shared/GoodsCard', true],
  [screen, '../order/rules', true],
  [screen, 'react-native', true],
  ['src/features/sales/sales.test.tsx', '@platform/world', true],
  ['src/shell/routes.ts', '@/features/sales/routes', true],
])('%s importing %s is allowed: %s', (file, specifier, isAllowed) => {
  expect(objectionTo(file, specifier) === undefined).toBe(isAllowed);
});

// Each line is a file and what it imports, both below `src/features/`. In the second case `d/W`
// only leads into the circle, so the result starts at `a/X`, the first step from the area that was
// met again.
test.each([
  ['of two areas', ['a/X b/shared/Y', 'b/Y a/shared/X'], ['a/X', 'b/Y']],
  [
    'by way of a third',
    ['d/W a/shared/X', 'a/X b/shared/Y', 'b/Y c/shared/Z', 'c/Z a/shared/X'],
    ['a/X', 'b/Y', 'c/Z'],
  ],
  ['not where two ways only meet', ['a/X b/shared/Y', 'a/X c/shared/Z', 'b/Y c/shared/Z', 'c/Z c/shared/V'], undefined],
  [
    'not by endpoints, types or tests',
    ['a/X b/shared/Y', 'b/Y a/api', 'b/Y a/types', 'b/b.test a/shared/X'],
    undefined,
  ],
])('a circle is found: %s', (_, lines, files) => {
  const imports = lines
    .map((line) => line.split(' '))
    .map(([file, target]) => ({ file: `src/features/${file}.tsx`, specifier: `@/features/${target}` }));
  expect(circleIn(imports)?.map(({ file }) => file)).toEqual(files?.map((file) => `src/features/${file}.tsx`));
});

test('every form of an import is found', () => {
  const source =
    "import a from './a';\nimport './b';\nexport * from './c';\nlazy(() => import('./d'));\nimport(/* later */ './e');";
  expect(importsOf(source)).toEqual(['./a', './b', './c', './d', './e']);
});
