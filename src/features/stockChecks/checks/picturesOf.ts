/** The main picture, then the others. */
export const picturesOf = ({ front_pic, replenish_pic }: { front_pic?: string; replenish_pic?: string }) =>
  [front_pic, replenish_pic].join().split(',').filter(Boolean);
