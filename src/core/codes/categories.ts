/** `category_id` of goods, brands and styles. Posts, lessons and the `category_configure_id` have ids of their own. */
export const categoryIds = {
  bags: 1,
  watches: 157,
  clothes: 158,
  jewellery: 159,
  shoes: 160,
  accessories: 161,
  other: 180,
} as const;
