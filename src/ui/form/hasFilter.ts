/**
 * Whether any of the conditions narrows a list. What was emptied again doesn't, be it a text, a list or both ends of a
 * range, nor does the category 0, which stands for all; elsewhere 0 is a choice such as "其他".
 */
export const hasFilter = (conditions: object = {}) =>
  Object.entries(conditions).some(([key, value]) =>
    [value].flat().some((one) => one != null && one !== '' && !(key === 'category_id' && one === 0)),
  );
