import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon, type IconName } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { GoodsUpdate } from '../api';

interface Option {
  title: string;
  description: string;
  icon: IconName;
  update: GoodsUpdate;
}

const kinds: Record<'type' | 'source', { word: string; options: Option[] }> = {
  type: {
    word: '类型',
    options: [
      { title: '回收', description: '你回收同行或散客的商品', icon: 'recycle', update: { type: 2, goods_type: 1 } },
      {
        title: '寄卖',
        description: '同行或客户放你这寄卖的商品',
        icon: 'handshake',
        update: { type: 2, goods_type: 2 },
      },
      { title: '其他', description: '以上二者都不是', icon: 'shapes', update: { type: 2, goods_type: 0 } },
    ],
  },
  source: {
    word: '来源',
    options: [
      { title: '同行', description: '从同行收来的', icon: 'store', update: { type: 1, source: 1 } },
      { title: '散客', description: '从散客收来的', icon: 'user-round', update: { type: 1, source: 2 } },
      { title: '其他', description: '不是同行也不是散客', icon: 'shapes', update: { type: 1, source: 0 } },
    ],
  },
};

interface UpdateModalProps {
  visible: boolean;
  type: keyof typeof kinds;
  /** How many goods are chosen. */
  num: number;
  handleCancel: () => void;
  handleConfirm: (update: GoodsUpdate) => unknown;
}

/** Asks which type, or which source, the chosen goods get. */
export function UpdateModal({ visible, type, num, handleCancel, handleConfirm }: UpdateModalProps) {
  const { word, options } = kinds[type];
  const [chosen, setChosen] = useState<Option>();
  const cancel = () => {
    setChosen(undefined);
    handleCancel();
  };
  const confirm = () => {
    if (!chosen) return ToastBox.showTop(`请选择一个商品${word}`);
    setChosen(undefined);
    return handleConfirm(chosen.update);
  };
  return (
    <CustomModal visible={visible} title={`批量更新商品${word}`} onRequestClose={cancel}>
      <View style={styles.content}>
        <Text style={textStyles.label}>
          共选择<Text style={styles.count}>{num}</Text>个商品，批量更新商品{word}为
        </Text>
        {options.map((option) => (
          <Touch
            key={option.description}
            accessibilityRole="radio"
            aria-checked={option === chosen}
            style={[styles.option, option === chosen && styles.chosen]}
            onPress={() => setChosen(option)}
          >
            <Icon name={option.icon} size={52} color={colors.accent} strokeWidth={1.6} />
            <View style={styles.texts}>
              <Text style={textStyles.title}>{option.title}</Text>
              <Text style={textStyles.caption}>{option.description}</Text>
            </View>
          </Touch>
        ))}
        <View style={styles.buttons}>
          <MainButton title="取消" kind="outlined" style={styles.button} onPress={cancel} />
          <MainButton title="确认更新" style={styles.button} onPress={confirm} />
        </View>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(20), padding: scaleSizeW(32) },
  count: { color: colors.accent, fontWeight: 'bold' },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(28),
    padding: scaleSizeW(28),
    borderWidth: 1,
    borderColor: colors.field,
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.field,
  },
  chosen: { borderColor: '#327DFF', backgroundColor: colors.accentSoft },
  texts: { gap: scaleSizeW(6) },
  buttons: { flexDirection: 'row', gap: scaleSizeW(20), marginTop: scaleSizeW(20) },
  button: { flex: 1 },
});
