import path from 'node:path';

/** From the bottom up: a file may import its own layer and those below. */
const layers = [['core', 'host', 'store'], ['ui'], ['erp'], ['features'], ['shell']];
const aliases = { '@/': 'src/', '@platform/': 'platform/', '@test/': 'test/' };

const layerOf = (file: string) => layers.findIndex((folders) => folders.includes(file.split('/')[1] ?? ''));
const areaOf = (file: string) => /^src\/features\/([^/]+)/.exec(file)?.[1];
const isShared = (file: string) => /^src\/features\/[^/]+\/shared(\/|$)/.test(file);
const isContract = (file: string) => /^src\/features\/.+\/(api|types)(\.ts)?$/.test(file);
const isDoor = (file: string) => /^src\/features\/[^/]+\/(api|types)$/.test(file) || isShared(file);
/** Tests, their helpers and the sample parameters of screens are no part of the app. */
const isOutsideApp = (file: string) =>
  !file.startsWith('src/') || /\.test(\.tsx?)?$|\/(samples|testing)(\.tsx?)?$|\/__mocks__\//.test(file);

function resolve(file: string, specifier: string) {
  if (specifier.startsWith('.')) return path.posix.join(path.posix.dirname(file), specifier);
  const alias = Object.entries(aliases).find(([prefix]) => specifier.startsWith(prefix));
  return alias && path.posix.normalize(specifier.replace(...alias));
}

/** Why a file below `src/` may not import this; nothing when it may. */
export function objectionTo(file: string, specifier: string) {
  if (specifier === 'es-toolkit' && !isOutsideApp(file)) {
    return "the bundler keeps whole packages: import one helper, as 'es-toolkit/array/chunk'";
  }
  const target = resolve(file, specifier);
  if (!target || !/^(src|platform|test|scripts|e2e)(\/|$)/.test(target)) return;
  if (isOutsideApp(file)) return;
  if (isOutsideApp(target)) return 'the app imports nothing of platform or tests';
  if (layerOf(target) > layerOf(file)) {
    return 'imports point one way: shell, features, erp, ui, then core, host and store';
  }
  // The search for circles passes these two over, so nothing else may travel through them.
  if (isContract(file) && areaOf(target) && !isContract(target)) {
    return 'of the areas, an api.ts or types.ts imports only api.ts and types.ts';
  }
  if (areaOf(file) && areaOf(target) && areaOf(file) !== areaOf(target) && !isDoor(target)) {
    return 'another area offers only its api.ts, types.ts and shared/; its screens open by route name';
  }
}

export interface Import {
  file: string;
  specifier: string;
}

/** The imports by which areas use each other's `shared/` in a circle; endpoints, types and tests don't count. */
export function circleIn(imports: Import[]) {
  const steps = imports.flatMap(({ file, specifier }) => {
    const target = resolve(file, specifier) ?? '';
    const [from, to] = [areaOf(file), areaOf(target)];
    return from && to && from !== to && isShared(target) && !isOutsideApp(file) ? [{ file, specifier, from, to }] : [];
  });
  const cleared = new Set<string>();
  function follow(area: string, way: typeof steps): Import[] | undefined {
    const start = way.findIndex(({ from }) => from === area);
    if (start >= 0) return way.slice(start);
    if (cleared.has(area)) return;
    for (const step of steps.filter(({ from }) => from === area)) {
      const circle = follow(step.to, [...way, step]);
      if (circle) return circle;
    }
    cleared.add(area);
  }
  return steps.map(({ from }) => follow(from, [])).find(Boolean);
}

export const importsOf = (source: string) =>
  [...source.matchAll(/(?:\bfrom |\bimport |\b(?:import|require)\(\s*(?:\/\*.*?\*\/\s*)?)'([^']+)'/g)].map(([, name]) =>
    String(name),
  );
