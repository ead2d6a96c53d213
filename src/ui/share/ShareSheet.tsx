import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Window } from '../dialog/Window';
import { Icon, type IconName } from '../Icon';
import { useInsets } from '../page/useInsets';
import { Touch } from '../Touch';
import { colors } from '../theme';

export interface SheetProps<T extends { visible: boolean } = { visible: boolean }> {
  /** Kept by the screen; the sheet shows while `visible` is true. */
  obj: T;
  /** Gets the record back when the sheet closes, and the place of the entry that was tapped. */
  update: (obj: T, position?: number) => void;
}

export interface ShareEntry {
  id: number;
  title: string;
  icon: IconName;
  color: string;
}

const entries: ShareEntry[] = [
  { id: 6, title: '保存到相册', icon: 'image-down', color: '#FF9F40' },
  { id: 0, title: '微信好友', icon: 'message-circle', color: '#07C160' },
  { id: 1, title: '朋友圈', icon: 'aperture', color: '#2BA245' },
  { id: 2, title: '海报下载', icon: 'image-down', color: '#FF9F40' },
  { id: 3, title: '复制链接', icon: 'link', color: colors.accent },
  { id: 4, title: '下载转发', icon: 'share-2', color: colors.accent },
  { id: 5, title: '小红书', icon: 'book-heart', color: '#FF2442' },
];

interface ShareSheetProps<T extends { visible: boolean }> extends SheetProps<T> {
  ids: number[];
  onShare: (entry: ShareEntry, position: number) => void;
  clickMaskClose?: boolean;
  /** Other names for entries, by id. */
  titles?: Record<number, string>;
  /** Above the sheet. */
  children?: ReactNode;
}

/** Asks where something is to be shared. A tapped entry closes the sheet first. */
export function ShareSheet<T extends { visible: boolean }>(props: ShareSheetProps<T>) {
  const { obj, update, ids, onShare, clickMaskClose, children } = props;
  const { bottom } = useInsets();
  const close = () => update({ ...obj, visible: false });
  const choose = (entry: ShareEntry, position: number) => {
    update({ ...obj, visible: false }, position);
    onShare(entry, position);
  };
  return (
    <Window visible={obj.visible} onRequestClose={close}>
      <View style={styles.dim}>
        {clickMaskClose && (
          <Pressable testID="mask" focusable={false} style={StyleSheet.absoluteFill} onPress={close} />
        )}
        {children}
        <View style={styles.sheet}>
          <Text style={styles.title}>- 分享到 -</Text>
          <View style={styles.row}>
            {entries
              .filter(({ id }) => ids.includes(id))
              .map((entry, position) => (
                <Touch key={entry.id} style={styles.entry} onPress={() => choose(entry, position)}>
                  <View style={[styles.icon, entry.id === 5 && styles.round, { backgroundColor: entry.color }]}>
                    <Icon name={entry.icon} size={48} color={colors.inverse} />
                  </View>
                  <Text style={styles.caption}>{props.titles?.[entry.id] ?? entry.title}</Text>
                </Touch>
              ))}
          </View>
          <Touch style={[styles.cancel, { marginBottom: bottom }]} onPress={close}>
            <Text style={styles.cancelText}>取消</Text>
          </Touch>
        </View>
      </View>
    </Window>
  );
}

const styles = StyleSheet.create({
  dim: { flex: 1, justifyContent: 'flex-end', backgroundColor: colors.mask },
  sheet: {
    borderTopLeftRadius: scaleSizeW(24),
    borderTopRightRadius: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  title: { marginTop: scaleSizeW(36), color: colors.caption, fontSize: scaleSizeW(28), textAlign: 'center' },
  row: { flexDirection: 'row', paddingHorizontal: scaleSizeW(24), paddingVertical: scaleSizeW(40) },
  entry: { flex: 1, alignItems: 'center', gap: scaleSizeW(16) },
  icon: {
    width: scaleSizeW(88),
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(24),
  },
  round: { borderRadius: scaleSizeW(44) },
  caption: { color: colors.text, fontSize: scaleSizeW(24) },
  cancel: {
    height: scaleSizeW(108),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderTopColor: '#F1F1F1',
  },
  cancelText: { color: colors.text, fontSize: scaleSizeW(32) },
});
