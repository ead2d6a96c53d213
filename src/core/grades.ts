// Imports nothing, so that the local platform can name grades and format prices in plain Node.

/** The condition grades that a seller can choose. */
export const GoodClassArray = [
  { id: 1000, name: '全新/N级' },
  { id: 990, name: '99新/S级' },
  { id: 980, name: '98新/A级' },
  { id: 950, name: '95新/B级' },
  { id: 900, name: '90新/C级' },
  { id: 850, name: '85新/D级' },
];

/** The label of a grade; look up 0 for goods without one. */
export const GoodClass: Record<number, string> = {
  0: '级别缺失',
  ...Object.fromEntries(GoodClassArray.map(({ id, name }) => [id, name])),
};
