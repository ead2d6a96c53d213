/** The item that something to read or watch is looked up for. */
export interface MaterialSubject {
  category_id?: number | null;
  brand_id?: number | null;
  series_id?: number | null;
  shape_id?: number | null;
  image_type?: number | null;
  ci_type?: number | null;
  /** Who asks: 1 a style, price or goods screen, 2 an order by photos, 3 an order for the item itself. */
  suggest_type?: 1 | 2 | 3;
}

export interface Material {
  id: number;
  name: string;
  /** 4: a whole course. */
  type: number;
}
