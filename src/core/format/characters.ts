/** The characters as a reader takes them: an emoji may be a chain of several signs. */
export const charactersOf = (text: string): string[] =>
  text.match(/(?:[\u{1f1e6}-\u{1f1ff}]{2}|.)(?:\p{M}|[\u{1f3fb}-\u{1f3ff}]|\u200d.)*/gsu) ?? [];

/** The start of a text for which there is room, in whole characters. */
function startOf(text: string[], room: number) {
  let start = '';
  for (const character of text) {
    if (start.length + character.length > room) break;
    start += character;
  }
  return start;
}

/**
 * What a field that held `held` keeps of a text: as much of what was put into it as there is room for, so that nothing
 * is pushed out at its end. A longer text that was there before the user came may be made shorter bit by bit.
 */
export function fitText(text: string, limit: number, held = '') {
  if (text.length <= limit || text.length < held.length || text === held) return text;
  const [now, before] = [charactersOf(text), charactersOf(held)];
  const start = now.findIndex((one, index) => one !== before[index]);
  let end = 0;
  while (end < Math.min(now.length, before.length) - start && now.at(-1 - end) === before.at(-1 - end)) end += 1;
  const head = now.slice(0, start).join('');
  const tail = now.slice(now.length - end).join('');
  return head + startOf(now.slice(start, now.length - end), limit - head.length - tail.length) + tail;
}
