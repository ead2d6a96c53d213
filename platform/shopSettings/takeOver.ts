/** Copies those of the named fields that were sent. */
export function takeOver<T, K extends keyof T>(record: T, sent: { [Name in K]?: T[Name] }, names: readonly K[]) {
  for (const name of names) record[name] = sent[name] ?? record[name];
}
