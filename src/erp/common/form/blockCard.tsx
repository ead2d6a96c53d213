import { scaleSizeW } from '@/core/screen';
import { Tag } from '@/ui/text/Tag';

/** A `Tag` that brings its own distance to the next one. */
export const blockCard = (text: number | string | null | undefined, ground: string, color: string) =>
  text ? <Tag text={text} tone={{ color, ground }} style={place} /> : null;

const place = { alignSelf: 'center', marginRight: scaleSizeW(12) } as const;
