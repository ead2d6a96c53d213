/** `perspective`: whose figures the workbench shows. */
export const perspectives = { personal: 1, shop: 2 } as const;
