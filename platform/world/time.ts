const hour = 3_600_000;
export const day = 24 * hour;

/** Date and time in China, in the form of the server's records. */
export const timeText = (time: Date | number) =>
  new Date(Number(time) + 8 * hour).toISOString().slice(0, 19).replace('T', ' ');

/** The moment that such a text names, in milliseconds. */
export const momentOf = (text: string) => Date.parse(`${text.replace(' ', 'T')}+08:00`);
