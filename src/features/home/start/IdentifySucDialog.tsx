/*
 * Shows a card that names a passed verification, lists what it brings and has one button to claim
 * it. It keeps no state: the owner decides through `visible` when it is shown, and both callbacks
 * only report what the user did.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Window } from '@/ui/dialog/Window';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CommonStyles } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';

interface IdentifySucDialogProps {
  visible: boolean;
  /** Which verification has passed. */
  typeName?: string;
  /**
   * Each `name` is also the React key of its row, so names must differ within a list. For the
   * student gift `useGifts` passes a single row, 积分 with 300分; an empty list leaves just the text
   * and the button.
   */
  listData: { name: string; value: string }[];
  /**
   * Pressing the button doesn't hide the card. The owner has to change `visible`, as `claim` in
   * `useGifts` does by emptying its list first.
   */
  onTap: () => unknown;
  /**
   * Goes to `Window` as its close request; the card itself draws no button for it.
   */
  dialogEsc: () => void;
}

/** The gift for a verification that has just passed. */
export const IdentifySucDialog = ({ visible, typeName, listData, onTap, dialogEsc }: IdentifySucDialogProps) => (
  <Window visible={visible} onRequestClose={dialogEsc}>
    <View style={CommonStyles.mask}>
      <View style={styles.card}>
        <View style={styles.head}>
          <Icon name="gift" size={52} color={colors.danger} />
          <Text style={styles.title}>福袋</Text>
        </View>
        <Text style={styles.text}>恭喜，您已完成{typeName}认证，可领取以下福利：</Text>
        {listData.map(({ name, value }) => (
          <View key={name} style={styles.row}>
            <Text style={styles.name}>{name}</Text>
            <Text style={textStyles.value}>{value}</Text>
          </View>
        ))}
        <MainButton title="领取福利" onPress={onTap} />
      </View>
    </View>
  </Window>
);

/**
 * The negative margin lets the sentence reach into the card's padding: 626 − 2 × 48 leaves 530 for
 * the rows, while the text gets 530 + 2 × 16 = 562.
 */
const styles = StyleSheet.create({
  card: {
    gap: scaleSizeW(28),
    width: scaleSizeW(626),
    padding: scaleSizeW(48),
    borderRadius: scaleSizeW(28),
    backgroundColor: colors.card,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(12) },
  title: { ...textStyles.title, fontSize: scaleSizeW(40) },
  text: { ...textStyles.label, marginHorizontal: scaleSizeW(-16), fontSize: scaleSizeW(26), textAlign: 'center' },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    padding: scaleSizeW(24),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.accentSoft,
  },
  name: { ...textStyles.value, color: colors.accent, fontWeight: 'bold' },
});
