import { scaleSizeW } from '@/core/screen';
import { row } from '@/ui/styles';
import { textStyles } from '@/ui/theme';

export const spread = { ...row, justifyContent: 'space-between' } as const;
export const buttonRow = { ...row, gap: scaleSizeW(16) };
export const square = (side: number, corner = 12) => ({
  width: scaleSizeW(side),
  height: scaleSizeW(side),
  borderRadius: scaleSizeW(corner),
});
export const smallText = { ...textStyles.caption, fontSize: scaleSizeW(22) };
