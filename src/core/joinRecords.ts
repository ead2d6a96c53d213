/** Many records as one, the later over the earlier. `Object.assign` of a list gives `any`. */
export const joinRecords = <T extends object>(records: readonly (T | undefined)[]): Partial<T> =>
  Object.assign({}, ...records);
