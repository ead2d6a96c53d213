import { scaleSizeW } from '@/core/screen';
import { textStyles } from '@/ui/theme';

export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const spread = { ...row, justifyContent: 'space-between' } as const;
export const buttonRow = { ...row, gap: scaleSizeW(16) };
export const square = (side: number, corner = 12) => ({
  width: scaleSizeW(side),
  height: scaleSizeW(side),
  borderRadius: scaleSizeW(corner),
});
export const smallText = { ...textStyles.caption, fontSize: scaleSizeW(22) };
