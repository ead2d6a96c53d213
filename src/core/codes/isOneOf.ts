/** `includes` for a list of named codes, whose type would refuse any other number. */
export const isOneOf = (code: number, codes: readonly number[]) => codes.includes(code);
