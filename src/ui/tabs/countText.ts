const forms = {
  plain: (count: string) => count,
  round: (count: string) => `(${count})`,
  wide: (count: string) => `（${count}）`,
  spaced: (count: string) => ` ${count}`,
};

/** The count beside a tab's label: nothing for 0 or while it isn't known, "99+" above a cap of 99. */
export function countText(
  count: number | string | null | undefined,
  form: keyof typeof forms = 'plain',
  cap = Infinity,
) {
  const number = Number(count ?? 0);
  if (!number) return '';
  return forms[form](number > cap ? `${cap}+` : String(number));
}
