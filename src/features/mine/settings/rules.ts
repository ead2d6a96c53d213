/** Is anything of a shop's profile still empty, whichever fields the server sends? */
export const hasGaps = (profile: object) =>
  Object.values(profile).some((field: unknown) => {
    if (Array.isArray(field)) return field.length === 0;
    return field && typeof field === 'object' ? !Object.values(field).every(Boolean) : !field;
  });
