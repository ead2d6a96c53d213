/** Both compare as a sort does: above 0 when the first version is the later one. */

/** Character by character, as the older screens count: "1.10.0" comes before "1.3.4". */
export const versionAsText = (first: string, second: string) => Number(first > second) - Number(first < second);

const numbers = (version: string) => version.split('.').map((part) => Number.parseInt(part, 10) || 0);

export function versionAsNumbers(first: string, second: string) {
  const [left, right] = [numbers(first), numbers(second)];
  for (let at = 0; at < Math.max(left.length, right.length); at += 1) {
    const difference = (left[at] ?? 0) - (right[at] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
}
