/** `status` of a buy request. */
export const requestStatus = { open: 1, ended: 2 } as const;
