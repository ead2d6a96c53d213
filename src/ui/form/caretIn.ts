/** Where the caret of a typed text belongs in what the field shows of it: before what followed, unless that was cut off. */
export function caretIn(shown: string, typed: string, caret: number) {
  const after = typed.slice(caret);
  if (!shown.endsWith(after)) return shown.startsWith(typed.slice(0, caret)) ? caret : shown.length;
  const place = shown.length - after.length;
  // Behind the comma of "22,000" the delete key would only take that away, and it comes back.
  return /^\d,\d/.test(shown.slice(place - 2)) ? place - 1 : place;
}
