/*
 * Lets the user pick one value for many goods and turns it into the update that the caller sends.
 * The `type` prop selects an entry of `kinds`, which brings the wording, the cards and the
 * function that builds the update. The picked id lives here until cancelling or confirming empties
 * it; sending and hiding are up to the caller's handlers.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { MainButton } from '@/ui/MainButton';
import { type CardChoice, CardChoiceSheet } from '@/ui/sheet/CardChoiceSheet';
import { colors, textStyles } from '@/ui/theme';
import type { GoodsUpdate } from '../api';

/**
 * The number in `type` goes with the field beside it: 寄卖 gives { type: 2, goods_type: 2 }, while
 * 散客 gives { type: 1, source: 2 }.
 */
const kinds: Record<'type' | 'source', { word: string; entries: CardChoice[]; update: (id: number) => GoodsUpdate }> = {
  type: {
    word: '类型',
    entries: [
      { id: 1, name: '回收', description: '你回收同行或散客的商品', icon: 'recycle' },
      { id: 2, name: '寄卖', description: '同行或客户放你这寄卖的商品', icon: 'handshake' },
      { id: 0, name: '其他', description: '以上二者都不是', icon: 'shapes' },
    ],
    update: (goods_type) => ({ type: 2, goods_type }),
  },
  source: {
    word: '来源',
    entries: [
      { id: 1, name: '同行', description: '从同行收来的', icon: 'store' },
      { id: 2, name: '散客', description: '从散客收来的', icon: 'user-round' },
      { id: 0, name: '其他', description: '不是同行也不是散客', icon: 'shapes' },
    ],
    update: (source) => ({ type: 1, source }),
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
  const { word, entries, update } = kinds[type];
  // Undefined means that nothing is picked. 0 is a real choice, 其他, so a test for a falsy value
  // would refuse it.
  const [chosen, setChosen] = useState<number>();
  const cancel = () => {
    setChosen(undefined);
    handleCancel();
  };
  const confirm = () => {
    if (chosen === undefined) return ToastBox.showTop(`请选择一个商品${word}`);
    // Lets the next opening start without a pick. `chosen` keeps its value within this call, as
    // the setter takes effect with the next render.
    setChosen(undefined);
    return handleConfirm(update(chosen));
  };
  return (
    <CardChoiceSheet
      visible={visible}
      title={`批量更新商品${word}`}
      lead={
        <Text style={textStyles.label}>
          共选择<Text style={styles.count}>{num}</Text>个商品，批量更新商品{word}为
        </Text>
      }
      entries={entries}
      value={chosen}
      onChoose={({ id }) => setChosen(id)}
      handleCancel={cancel}
    >
      <View style={styles.buttons}>
        <MainButton title="取消" kind="outlined" style={styles.button} onPress={cancel} />
        <MainButton title="确认更新" style={styles.button} onPress={confirm} />
      </View>
    </CardChoiceSheet>
  );
}

const styles = StyleSheet.create({
  count: { color: colors.accent, fontWeight: 'bold' },
  buttons: { flexDirection: 'row', gap: scaleSizeW(20), marginTop: scaleSizeW(20) },
  button: { flex: 1 },
});
