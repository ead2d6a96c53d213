/*
 * Shows a titled sheet of short explanations with a button to dismiss it. A press on the body
 * closes it as well. The body is not accessible as a whole, so a screen reader can reach the texts
 * and the button one by one.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { textStyles } from '@/ui/theme';

interface IncViewProps {
  show: boolean;
  title: string;
  /**
   * `key` is both the heading and React's key, so no two entries may share one.
   */
  msg: { key: string; value: string }[];
  handleClose: () => void;
}

/** Explains how the figures of a screen come about. */
export const IncView = ({ show, title, msg, handleClose }: IncViewProps) => (
  <CustomModal visible={show} title={title} onRequestClose={handleClose}>
    <Pressable accessible={false} style={styles.body} onPress={handleClose}>
      {msg.map(({ key, value }) => (
        <View key={key}>
          <Text style={styles.key}>{key}</Text>
          <Text style={styles.value}>{value}</Text>
        </View>
      ))}
      <MainButton title="我知道了" onPress={handleClose} />
    </Pressable>
  </CustomModal>
);

const styles = StyleSheet.create({
  body: { gap: scaleSizeW(32), padding: scaleSizeW(44) },
  key: { ...textStyles.value, fontWeight: 'bold' },
  value: { ...textStyles.caption, marginTop: scaleSizeW(8), lineHeight: scaleSizeW(38) },
});
