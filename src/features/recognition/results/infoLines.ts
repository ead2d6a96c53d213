import { categoryIds } from '@/core/codes/categories';
import type { PlatformItem } from '../types';

const filled = (facts: Record<string, string | false | undefined>) =>
  Object.entries(facts).flatMap(([label, value]) => (value ? [`${label}:${value}`] : []));

/** What tells a style from its kin; undefined when its category's record is missing. */
export function infoLines(style: PlatformItem) {
  const { platform_item_watch_ext: watch, platform_item_jewelry_ext: jewelry } = style;
  if (style.category_id === categoryIds.bags)
    return [
      `材质:${style.official_material_subtable?.name ?? ''}`,
      `颜色:${style.official_color_subtable?.name ?? ''}`,
      `尺寸:${style.official_size_subtable?.name ?? ''}`,
      ...filled({ 其他尺寸: style.other_size?.map(({ size_name }) => size_name).join(',') }),
    ];
  if (style.category_id !== categoryIds.watches)
    return jewelry ? filled({ 材质: jewelry.jewelry_material, 颜色: jewelry.jewelry_color }) : undefined;
  if (!watch) return undefined;
  const [width, length] = [Number(style.width) || 0, Number(style.length) || 0];
  return filled({
    机芯类型: watch.watch_movement,
    表盘颜色: watch.watch_dial_color,
    表盘直径: (width > 0 || length > 0) && `${width}*${length}mm`,
    表壳材质: watch.watch_shell_material,
  });
}
