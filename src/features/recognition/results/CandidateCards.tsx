import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { frontOf } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { PlatformItem } from '../types';
import { bagSizeText, rangeText } from './candidates';
import { gridCell, gridPicture, StyleMarks } from './StyleGrid';
import type { Shortcut } from './useShortcuts';

interface CardProps {
  style: PlatformItem;
  shortcuts: Shortcut[];
  onPress: () => void;
}

export const BestMatch = ({ style, shortcuts, onPress }: CardProps) => (
  <View style={styles.best}>
    <Touch style={styles.summary} onPress={onPress}>
      <Front item={style} style={styles.bestPicture} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={textStyles.title}>
          {style.title}
        </Text>
        <View>
          <Text style={textStyles.caption}>近90天售价</Text>
          <Text style={[styles.price, styles.large]}>{rangeText(style, true)}</Text>
        </View>
        <View style={styles.row}>
          <Text style={styles.link}>查看详情</Text>
          <Icon name="chevron-right" size={28} color={colors.accent} />
        </View>
      </View>
    </Touch>
    <View style={styles.shortcuts}>
      {shortcuts.map(({ title, note, icon, go }) => (
        <Touch key={title} style={styles.shortcut} onPress={() => go(style)}>
          <Icon name={icon} size={44} color={colors.accent} />
          <Text style={textStyles.value}>{title}</Text>
          <Text style={styles.note}>{note}</Text>
        </Touch>
      ))}
    </View>
  </View>
);

export const CandidateCell = (props: CardProps & { isOpen: boolean; onMore: () => void }) => (
  <View style={gridCell}>
    <Touch style={styles.cell} onPress={props.onPress}>
      <View>
        <Front item={props.style} style={gridPicture} />
        <StyleMarks style={props.style} />
      </View>
      <Text numberOfLines={3} style={textStyles.value}>
        {props.style.title}
      </Text>
      <View style={styles.low}>
        <Text style={textStyles.caption}>近90天售价</Text>
        <Text style={styles.price}>{rangeText(props.style, false)}</Text>
      </View>
    </Touch>
    {props.isOpen && (
      <View style={styles.menu}>
        {props.shortcuts.map(({ title, icon, go }) => (
          <Touch key={title} style={styles.choice} onPress={() => go(props.style)}>
            <Icon name={icon} size={36} color={colors.accent} />
            <Text style={styles.choiceText}>{title}</Text>
            <Icon name="chevron-right" size={28} color={colors.hint} />
          </Touch>
        ))}
      </View>
    )}
    <Touch aria-expanded={props.isOpen} hitSlop={scaleSizeW(10)} style={styles.more} onPress={props.onMore}>
      <Text style={styles.moreText}>更多操作</Text>
      <Icon name={props.isOpen ? 'chevron-down' : 'chevron-up'} size={28} color={colors.caption} />
    </Touch>
  </View>
);

function Front({ item, style }: { item: PlatformItem; style: StyleProp<ViewStyle> }) {
  const size = bagSizeText(item);
  return (
    <View>
      <ImagePre url={frontOf(item)} params="?x-oss-process=style/mark-img" resizeMode="contain" style={style} />
      {size ? (
        <Text numberOfLines={1} style={styles.size}>
          {size}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  best: { ...gridCell, width: '100%', gap: scaleSizeW(20) },
  summary: { flexDirection: 'row', gap: scaleSizeW(24) },
  bestPicture: { ...gridPicture, width: scaleSizeW(270), height: scaleSizeW(270) },
  texts: { flex: 1, justifyContent: 'space-between' },
  row: { flexDirection: 'row', alignItems: 'center' },
  link: { ...textStyles.caption, color: colors.accent },
  price: { color: colors.price, fontSize: scaleSizeW(28), fontWeight: 'bold' },
  large: { fontSize: scaleSizeW(34) },
  shortcuts: { flexDirection: 'row', gap: scaleSizeW(12) },
  shortcut: {
    flex: 1,
    alignItems: 'center',
    gap: scaleSizeW(4),
    paddingVertical: scaleSizeW(16),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  note: { ...textStyles.caption, fontSize: scaleSizeW(22) },
  cell: { flexGrow: 1, gap: scaleSizeW(10) },
  low: { marginTop: 'auto' },
  size: {
    position: 'absolute',
    right: 0,
    bottom: scaleSizeW(6),
    left: 0,
    color: colors.body,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
  },
  more: {
    height: scaleSizeW(60),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  moreText: { ...textStyles.caption, color: colors.body },
  menu: {
    position: 'absolute',
    right: scaleSizeW(20),
    bottom: scaleSizeW(90),
    left: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.card,
    boxShadow: `0 0 ${scaleSizeW(24)}px rgba(0,0,0,0.18)`,
  },
  choice: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(20),
  },
  choiceText: { ...textStyles.value, flex: 1 },
});
